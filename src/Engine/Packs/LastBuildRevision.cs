using System.Buffers.Binary;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>Notices that the program is another one than at the last start.</summary>
public class LastBuildRevision
{
    public LastBuildRevision(FileRef fileRef)
    {
        ArgumentNullException.ThrowIfNull(fileRef);
        if (!fileRef.FileSystem.CanCreateFiles) throw new ArgumentException("fileRef's FileSystem must support creating files.");
        if (!fileRef.FileSystem.CanDeleteFiles) throw new ArgumentException("fileRef's FileSystem must support deleting files.");
        FileRef = fileRef;
    }

    public FileRef FileRef { get; }

    /// <summary>The last number of the program's version.</summary>
    public int GetBuildRevision() => JXPlugin.GetBundleVersion().Split('.') is { Length: > 1 } parts && int.TryParse(parts[^1], out var revision) ? revision : 0;

    public void Clear()
    {
        if (FileRef.Exists) FileRef.Delete();
    }
}
