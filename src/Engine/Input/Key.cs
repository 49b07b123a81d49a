/*
 * Numbers the keys from 0 without gaps, because Input makes its arrays as long as this list and
 * uses the values as indexes.
 */
namespace VQ.Engine;

/// <summary>Keys by what is printed on them, not by their place.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Alpha0, Alpha1, Alpha2, Alpha3, Alpha4, Alpha5, Alpha6, Alpha7, Alpha8, Alpha9,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9,
    PadPlus, PadMinus, PadTimes, PadDivide, PadPeriod, PadEnter,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Return, Tab, Space, Backspace, Delete, Insert, Home, End, PageUp, PageDown,
    Left, Right, Up, Down,
    /// <summary>
    /// Input.IsModifier tests the range from LeftShift to RightCommand, so modifiers must stay
    /// together; CapsLock lies outside it.
    /// </summary>
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, LeftCommand, RightCommand, CapsLock,
    Minus, Equals, LeftBracket, RightBracket, Backslash, Semicolon, Quote, BackQuote, Comma, Period, Slash,
    PrintScreen, Pause, Menu,
}
