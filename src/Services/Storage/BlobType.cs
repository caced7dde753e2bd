namespace Orvane.Qkit.Services.Storage;

/// <summary>What can be done with a blob, and by whom. Each kind has names of its own.</summary>
public enum BlobType
{
    Regular,

    /// <summary>Others may add to it.</summary>
    Append,

    Private,

    /// <summary>A number that anybody may count up.</summary>
    Increment,

    PrivateIncrement,
}
