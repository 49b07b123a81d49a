using System.Collections;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.LocalServer;

namespace VQ.Play;

/// <summary>One row of the <see cref="StageTable"/>: a scenario with all that it needs around it.</summary>
/// <param name="Name">What follows "-vqauto": the scenario and the options of this run.</param>
internal sealed record Run(string Name)
{
    public string Scenario => Words(Name)[0];

    public string[] Variant => Words(Name)[1..];

    /// <summary>More options for the client. Those on the command line come first, and win.</summary>
    public string Options { get; init; } = "";

    /// <summary>In pixels; "-vqscreen 720x1280" sets another.</summary>
    public (int Width, int Height) Screen { get; init; } = (1280, 720);

    public Func<ServerOptions, ServerOptions> Server { get; init; } = options => options;

    /// <summary>
    /// The server simulates the quirks of other servers: it sends messages twice or out of order, and refuses more requests.
    /// </summary>
    public bool QuirksMode { get; init; }

    /// <summary>The scenario of a second client on the same server. Both must pass.</summary>
    public string? Partner { get; init; }

    /// <summary>A routine that acts from outside while the scenario plays: on the server, or as the player's fingers.</summary>
    public Func<TestStage, IEnumerator>? Driver { get; init; }

    /// <summary>Packaged resources that the client must do without, such as "LegacyUi/10".</summary>
    public string[] Withheld { get; init; } = [];

    /// <summary>Runs before the client starts; here a row varies the content, through <see cref="TestStage.Content"/>.</summary>
    public Action<TestStage>? Prepare { get; init; }

    /// <summary>Pieces of the warnings and errors that belong to this run. Any other one fails it.</summary>
    public string[] ExpectedWarnings { get; init; } = [];

    /// <summary>It measures time: every frame is drawn, and no other run plays beside it.</summary>
    public bool Timed { get; init; }

    /// <summary>
    /// Family of the live check; empty for its default sequence. For such a run, the server provides the <see cref="Veteran"/>.
    /// </summary>
    public string Family { get; init; } = "";

    /// <summary>The veteran exists without the live check as well, and the client remembers the veteran's login.</summary>
    public bool WithVeteran { get; init; }

    /// <summary>The server sends random texts, so none of them needs a translation.</summary>
    public bool Garbled { get; init; }

    /// <summary>Test orders that the veteran has given before the client starts.</summary>
    public string[] SetupOrders { get; init; } = [];

    /// <summary>
    /// Regular expressions that lines of the log must match, in this order; otherwise the run counts as not proven. Those of the
    /// live check are about the <see cref="Veteran"/>, so they don't apply to a run that <see cref="UsesGivenServer"/>.
    /// </summary>
    public string[] ExpectedLog { get; init; } = [];

    /// <summary>Regular expressions that no line of the log may match.</summary>
    public string[] ForbiddenLog { get; init; } = [];

    /// <summary>What it is called in a batch, such as "livecheck:guild".</summary>
    public string Title => Family == "" ? Name : $"{Name}:{Family}";

    /// <summary>
    /// The run plays on a server that the command line names, with the one login that this device remembers. It sees that
    /// character's own data, and no second run can be in the world at the same time.
    /// </summary>
    public bool UsesGivenServer => Scenario == LiveCheck.Scenario && StartOptions.Has("-vqserver");

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
