/*
 * Numbers the weather messages from 0 to 3, with no request and answer pairs.
 */
namespace VQ.Net;

// Category WEATHER (65).
public static partial class P
{
    public const int MP_WEATHER_SET = 0;
    public const int MP_WEATHER_EXE = 1;
    public const int MP_WEATHER_RETURN = 2;
    public const int MP_WEATHER_STATE = 3;
}
