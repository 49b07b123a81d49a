/*
 * Defines the chat's faces as combinations of features: eyes, mouth, brows, one extra, a movement
 * and a colour. The enums are the vocabulary, the Emoji record joins one value of each, and the
 * table All lists the finished faces. Only eyes and mouth must be given; the rest fall back to no
 * brows, no extra, blinking and gold, so the first entry is a plain smile. A face's position in
 * All is its code, with &00 at index 0, so a new face belongs at the end: inserting, removing or
 * moving one changes the codes of those after it.
 */
namespace VQ.SampleContent;

/// <summary>
/// None and Calm are different choices. None is what a face gets when its entry names no brows, as
/// most of the merry ones do, while Calm has to be asked for, as the face with narrow eyes and a
/// flat mouth does.
/// </summary>
internal enum Brows { None, Calm, Raised, Angry, Worried, OneUp }

/// <summary>
/// There is no None here and the record has no default for eyes, so each face has to choose. Hearts
/// and Coins are shapes of the eyes themselves and separate from the extras Hearts and Coin: the
/// first face in love has heart eyes with no extra, and the next one winks with hearts beside it.
/// </summary>
internal enum Eyes { Open, Happy, Closed, Wide, Wink, Hearts, Stars, Crossed, Dizzy, Squeezed, Aside, Down, Sleepy, Teary, Coins, Narrow }

/// <summary>
/// None stands last, not first as in Brows and Extra, so the enum's zero value is Smile. The one
/// face that uses None also wears the extra Mask, which is drawn across the lower face where a
/// mouth would be.
/// </summary>
internal enum Mouth { Smile, Grin, Laugh, Flat, Frown, Round, Small, Kiss, Tongue, Wavy, Gritted, Smirk, Cat, Drool, Shout, Pout, None }

/// <summary>
/// A face holds a single extra, since the values are plain numbers in sequence and not flags to be
/// combined. Two things at once therefore need a value of their own or another feature, as with the
/// face that has coins for eyes and leaves its extra free.
/// </summary>
internal enum Extra
{
    /// <summary>
    /// EmojiFace.DrawExtra picks its drawing by these values. It has no case for None, Blush or
    /// Soul and draws nothing for them, so a new value stays invisible there until it gets a case.
    /// </summary>
    None, Blush, Tear, Streams, Sweat, Vein, Sleep, Hearts, Steam, Question, Exclamation, Notes,
    Bubble, Bandage, Flower, Cup, Fire, Frost, Soul,
    Hat, Crown, Sword, Fist, Thumb, Wave, Clap, Pray, Dumpling, Coin, Mask, Scroll, Lantern, Sparkle, Cloud, Hush,
}

/// <summary>What a face does from frame to frame.</summary>
internal enum Move { Blink, Bob, Shake, Flow, Nod }

/// <summary>The colour of a face.</summary>
internal enum Tone { Gold, Red, Green, Blue, Pale }

/// <summary>One face of the chat, put together from its features.</summary>
internal sealed record Emoji(Eyes Eyes, Mouth Mouth, Brows Brows = Brows.None, Extra Extra = Extra.None,
    Move Move = Move.Blink, Tone Tone = Tone.Gold)
{
    /// <summary>In the order of the codes that players write, from "&amp;00" on.</summary>
    public static readonly Emoji[] All =
    [
        // Merry
        new(Eyes.Open, Mouth.Smile),
        new(Eyes.Happy, Mouth.Grin, Extra: Extra.Blush, Move: Move.Bob),
        new(Eyes.Happy, Mouth.Laugh, Move: Move.Bob),
        new(Eyes.Squeezed, Mouth.Laugh, Extra: Extra.Tear, Move: Move.Shake),
        new(Eyes.Wink, Mouth.Smile, Brows.OneUp, Move: Move.Nod),
        new(Eyes.Open, Mouth.Tongue, Brows.Raised),
        new(Eyes.Happy, Mouth.Cat, Extra: Extra.Blush),
        new(Eyes.Stars, Mouth.Grin, Extra: Extra.Sparkle, Move: Move.Flow),
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Notes, Move: Move.Bob),
        new(Eyes.Aside, Mouth.Smirk, Brows.OneUp),
        // In love
        new(Eyes.Hearts, Mouth.Grin, Move: Move.Flow),
        new(Eyes.Wink, Mouth.Kiss, Extra: Extra.Hearts, Move: Move.Flow),
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Hearts, Move: Move.Flow),
        new(Eyes.Down, Mouth.Small, Extra: Extra.Blush, Move: Move.Shake),
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Flower),
        // Sad
        new(Eyes.Open, Mouth.Frown, Brows.Worried),
        new(Eyes.Teary, Mouth.Wavy, Brows.Worried, Move: Move.Shake),
        new(Eyes.Closed, Mouth.Frown, Brows.Worried, Extra.Tear, Move.Flow),
        new(Eyes.Squeezed, Mouth.Shout, Brows.Worried, Extra.Streams, Move.Flow),
        new(Eyes.Down, Mouth.Flat, Brows.Worried, Extra.Cloud),
        // Cross
        new(Eyes.Narrow, Mouth.Frown, Brows.Angry),
        new(Eyes.Open, Mouth.Gritted, Brows.Angry, Extra.Vein, Move.Shake, Tone.Red),
        new(Eyes.Open, Mouth.Shout, Brows.Angry, Extra.Steam, Move.Flow, Tone.Red),
        new(Eyes.Aside, Mouth.Pout, Brows.Angry),
        new(Eyes.Narrow, Mouth.Flat, Brows.Calm),
        // Startled
        new(Eyes.Wide, Mouth.Round, Brows.Raised, Move: Move.Nod),
        new(Eyes.Wide, Mouth.Small, Brows.Raised, Extra.Exclamation, Move.Bob),
        new(Eyes.Open, Mouth.Small, Brows.OneUp, Extra.Question, Move.Nod),
        new(Eyes.Wide, Mouth.Shout, Brows.Worried, Extra.Sweat, Move.Shake, Tone.Blue),
        new(Eyes.Crossed, Mouth.Round, Extra: Extra.Soul, Move: Move.Flow, Tone: Tone.Pale),
        // Unwell
        new(Eyes.Dizzy, Mouth.Wavy, Move: Move.Shake),
        new(Eyes.Squeezed, Mouth.Wavy, Brows.Worried, Tone: Tone.Green, Move: Move.Shake),
        new(Eyes.Sleepy, Mouth.Frown, Brows.Worried, Extra.Bandage),
        new(Eyes.Open, Mouth.Gritted, Brows.Worried, Extra.Frost, Move.Shake, Tone.Blue),
        new(Eyes.Open, Mouth.None, Extra: Extra.Mask),
        // Tired
        new(Eyes.Closed, Mouth.Small, Extra: Extra.Sleep, Move: Move.Flow),
        new(Eyes.Closed, Mouth.Drool, Extra: Extra.Bubble, Move: Move.Flow),
        new(Eyes.Sleepy, Mouth.Round, Extra: Extra.Tear, Move: Move.Nod),
        new(Eyes.Sleepy, Mouth.Flat, Extra: Extra.Sweat),
        new(Eyes.Closed, Mouth.Smile, Brows.Calm),
        // Thinking
        new(Eyes.Aside, Mouth.Flat, Brows.OneUp, Extra.Question),
        new(Eyes.Open, Mouth.Flat, Brows.Calm),
        new(Eyes.Closed, Mouth.Flat, Brows.Calm, Extra.Sweat, Move.Flow),
        new(Eyes.Open, Mouth.Small, Extra: Extra.Hush),
        new(Eyes.Down, Mouth.Smile, Brows.Calm, Extra.Scroll, Move.Nod),
        // At table
        new(Eyes.Happy, Mouth.Drool, Extra: Extra.Dumpling, Move: Move.Bob),
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Cup, Move: Move.Nod),
        new(Eyes.Sleepy, Mouth.Grin, Extra: Extra.Cup, Move: Move.Shake, Tone: Tone.Red),
        new(Eyes.Open, Mouth.Drool, Brows.Raised),
        new(Eyes.Wide, Mouth.Shout, Extra: Extra.Fire, Move: Move.Flow, Tone: Tone.Red),
        // With the hands
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Thumb, Move: Move.Bob),
        new(Eyes.Happy, Mouth.Grin, Extra: Extra.Wave, Move: Move.Flow),
        new(Eyes.Happy, Mouth.Laugh, Extra: Extra.Clap, Move: Move.Flow),
        new(Eyes.Closed, Mouth.Smile, Brows.Calm, Extra.Pray, Move.Nod),
        new(Eyes.Open, Mouth.Gritted, Brows.Angry, Extra.Fist, Move.Shake),
        // On the road
        new(Eyes.Open, Mouth.Smirk, Extra: Extra.Hat),
        new(Eyes.Narrow, Mouth.Smirk, Brows.Angry, Extra.Sword, Move.Nod),
        new(Eyes.Happy, Mouth.Grin, Extra: Extra.Crown, Move: Move.Bob),
        new(Eyes.Happy, Mouth.Smile, Extra: Extra.Lantern, Move: Move.Flow),
        new(Eyes.Closed, Mouth.Flat, Brows.Calm, Extra.Hat, Move.Nod),
        // Rich and poor
        new(Eyes.Coins, Mouth.Grin, Move: Move.Bob),
        new(Eyes.Happy, Mouth.Smirk, Extra: Extra.Coin, Move: Move.Flow),
        new(Eyes.Teary, Mouth.Small, Brows.Worried, Extra.Coin, Move.Shake),
        new(Eyes.Narrow, Mouth.Grin, Brows.Angry, Extra.Sparkle, Move.Flow),
        new(Eyes.Aside, Mouth.Gritted, Brows.Worried, Extra.Sweat, Move.Flow),
        // And more
        new(Eyes.Stars, Mouth.Round, Brows.Raised),
        new(Eyes.Wink, Mouth.Tongue, Brows.OneUp, Move: Move.Shake),
        new(Eyes.Crossed, Mouth.Tongue, Tone: Tone.Pale),
        new(Eyes.Open, Mouth.Cat, Brows.Raised, Extra.Flower, Move.Nod),
        new(Eyes.Happy, Mouth.Laugh, Extra: Extra.Fire, Move: Move.Bob),
    ];
}
