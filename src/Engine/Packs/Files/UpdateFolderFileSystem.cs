namespace Orvane.Glenmark.DLC;

/// <summary>
/// A folder that stands in for the content network. It is only read. Names are asked for as of a server, with something after a question
/// mark that keeps old answers away.
/// </summary>
public class UpdateFolderFileSystem(DlcFrameworkConfig config, string rootPath) : StandardFileSystem(config, rootPath, allowCreatingFolders: false)
{
    public override string GetFullPath(string relativePath) => base.GetFullPath(relativePath.Split('?')[0]);

    /// <summary>Two copies of the game may fetch the same file.</summary>
    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare) =>
        base.Open(relativePath, fileMode, fileAccess, fileAccess == FileAccess.Read ? fileShare | FileShare.Read : fileShare);
}
