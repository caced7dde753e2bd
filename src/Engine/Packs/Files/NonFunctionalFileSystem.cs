namespace Orvane.Glenmark.DLC;

/// <summary>Stands where nobody has said yet in which place files lie: each seems to be there, and none can be touched.</summary>
public class NonFunctionalFileSystem(DlcFrameworkConfig config, string rootPath) : FileSystem(config)
{
    public string RootPath { get; } = rootPath;

    public override bool FileExists(string relativePath) => true;
    public override string GetFullPath(string relativePath) => PathUtil.Combine(RootPath, relativePath)!;
    public override long GetFileLength(string relativePath) => throw new NotImplementedException();
    public override void DeleteFile(string relativePath) => throw new NotImplementedException();
    public override List<FileRef> ListAllFiles() => throw new NotImplementedException();
    public override long GetFreeDiskSpace() => throw new NotImplementedException();
    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare) => throw new NotImplementedException();
}
