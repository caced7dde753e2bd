namespace Orvane.Glenmark.DLC;

/// <summary>Stands where a file system is asked for and none is used: every file seems to exist, and none can be touched.</summary>
public class NonFunctionalFileSystem(DlcFrameworkConfig config, string rootPath) : FileSystem(config)
{
    public string RootPath { get; } = rootPath;

    public override bool CanCreateFiles => false;
    public override bool CanDeleteFiles => false;
    public override bool CanListAllFiles => false;
    public override bool CanGetFreeDiskSpace => false;
    public override bool CanSeek => false;

    public override bool FileExists(string relativePath) => true;
    public override string GetFullPath(string relativePath) => Path.Combine(RootPath, relativePath);
    public override void DeleteFile(string relativePath) => throw new NotImplementedException();
    public override long GetFileLength(string relativePath) => throw new NotImplementedException();
    public override List<FileRef> ListAllFiles() => throw new NotImplementedException();
    public override long GetFreeDiskSpace() => throw new NotImplementedException();
    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare) => throw new NotImplementedException();
}
