/*
 * Keeps one text in memory in two forms, plain and as zlib-compressed UTF-8, where setting one
 * form drops the other, which is made from it when next read.
 */
using System.IO.Compression;
using System.Text;

/// <summary>A saved game that is never written anywhere.</summary>
public class JXBlobIO_InMemory : IJXLocalBlobStorageImmediate
{
    private byte[]? _compressedContents;
    private string? _contents;

    public virtual Action<string, string>? OnLocalBackupRestored { get; set; }

    public virtual byte[]? CompressedContents
    {
        get => _compressedContents ??= _contents == null ? null : JXZip.ConvertBytesZlib(Encoding.UTF8.GetBytes(_contents), CompressionMode.Compress);
        set
        {
            // Arrays are compared by reference: another array with the same bytes still drops the
            // text.
            if (_compressedContents == value) return;
            _compressedContents = value;
            _contents = null;
        }
    }

    public virtual string? Contents
    {
        get =>
            _contents ??= _compressedContents == null ? null : Encoding.UTF8.GetString(JXZip.ConvertBytesZlib(_compressedContents, CompressionMode.Decompress));
        set
        {
            if (_contents == value) return;
            _contents = value;
            _compressedContents = null;
        }
    }

    public virtual bool IsNew => !IsValid;
    /// <summary>
    /// Asking unpacks the compressed bytes if there is no text yet, and keeps the result. An empty
    /// text is valid, null isn't.
    /// </summary>
    public virtual bool IsValid => Contents != null;

    public virtual bool Restore() => false;

    public virtual void DeleteBlobFromLocalStorage()
    {
        // Both go together, since either one left would bring the other back.
        _compressedContents = null;
        _contents = null;
    }

    public virtual void ReadContentsFromLocalStorageImmediate(bool decompress) { }
    public virtual void WriteContentsToLocalStorageImmediate() { }
}
