namespace VQ.LocalServer;

/// <summary>How a content server can fail a client.</summary>
public enum ContentFault
{
    None,

    /// <summary>Half of the file, then silence.</summary>
    Slow,

    /// <summary>Half of the file, then the line is cut.</summary>
    Cut,

    /// <summary>As many bytes as announced, but one of them is wrong.</summary>
    WrongBytes,

    /// <summary>A file that never ends.</summary>
    Endless,

    /// <summary>The file is gone, and the page that says so never ends.</summary>
    EndlessRefusal,
    Forbidden,
    Missing,

    /// <summary>The line is cut before any answer.</summary>
    Gone,
}
