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
    public int GetBuildRevision() =>
        JXPlugin.GetBundleVersion().Split('.') is { Length: > 1 } parts && int.TryParse(parts[^1], out var revision) ? revision : 0;

    /// <summary>True once after each change.</summary>
    public bool ModifyIfChanged()
    {
        var current = GetBuildRevision();
        using var stream = FileRef.Open(FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Span<byte> number = stackalloc byte[sizeof(int)];
        if (stream.Length > 0) stream.ReadExactly(number);
        var last = BinaryPrimitives.ReadInt32LittleEndian(number);
        stream.Position = 0;
        BinaryPrimitives.WriteInt32LittleEndian(number, current);
        try
        {
            stream.Write(number);
            stream.Flush();
        }
        catch (IOException)
        {
            // then it is said once more at the next start
        }

        return current != last;
    }

    public bool IsNewBuildRevision()
    {
        try
        {
            return ModifyIfChanged();
        }
        catch (Exception error)
        {
            JXCrashReportingManager.LogHandledException(error);
            return false;
        }
    }

    public void Clear()
    {
        if (FileRef.Exists) FileRef.Delete();
    }
}
