namespace Orvane.Glenmark.DLC;

public enum PublishLocation
{
    /// <summary>It comes with the program.</summary>
    Client = 0,

    /// <summary>The content network has it.</summary>
    Download = 1,

    /// <summary>It is published no more.</summary>
    Obsolete = 2,
}
