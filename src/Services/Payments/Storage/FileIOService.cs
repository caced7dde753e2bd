/*
 * Stores each text as one UTF-8 file. GenerateStorageId builds the path for saving, loading,
 * checking and deleting, so they agree on one place. Writes go through UserFolder.Replace, while
 * reads and deletes use File directly. IOException and UnauthorizedAccessException become return
 * values or are dropped; other exceptions still reach the caller.
 */
using System.Text;
using Stage;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Texts as files in the player's own folder. Whatever interrupts a write, the file holds the old text or the new one.</summary>
public sealed class FileIOService(string? path = null) : IOServiceBase
{
    /// <summary>
    /// Without a user folder the base is empty and paths turn relative to the working directory, so
    /// ask IsSupported first.
    /// </summary>
    private readonly string _filePath = Path.Combine(UserFolder.Path ?? "", path ?? "");

    /// <summary>Without a folder there are no files.</summary>
    public static bool IsSupported => UserFolder.Path != null;

    /// <summary>
    /// The id "a" with the extension "json" gives a.json inside the folder.
    /// </summary>
    public override string GenerateStorageId(string id, string? extensionName = null) =>
        Path.Combine(_filePath, string.IsNullOrEmpty(extensionName) ? id : $"{id}.{extensionName}");

    public override bool SaveString(string? id, string? text, string? extensionName = null)
    {
        // An empty text is refused because LoadString reports an empty file as a failure.
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(text) || UserFolder.IsTaken) return false;
        try
        {
            UserFolder.Replace(GenerateStorageId(id, extensionName), Encoding.UTF8.GetBytes(text));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public override bool Exists(string id, string? extensionName = null) => File.Exists(GenerateStorageId(id, extensionName));

    public override void Delete(string id, string? extensionName = null)
    {
        try
        {
            // A file that is already gone raises no exception here.
            File.Delete(GenerateStorageId(id, extensionName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // it stays, and is read again the next time
        }
    }

    public override Result<string, ErrorInfo> LoadString(string id, string? extensionName = null)
    {
        var file = GenerateStorageId(id, extensionName);
        var message = $"Failed to load contents of file {file}";
        try
        {
            return File.ReadAllText(file) is { Length: > 0 } text ? Result<string, ErrorInfo>.Success(text) : Failure(message, $"File {file} is empty");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Failure(message, error.Message, error);
        }
    }
}
