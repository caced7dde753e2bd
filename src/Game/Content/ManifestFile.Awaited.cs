namespace MarzelMatch.DLC;

public class ManifestFile(long size)
{
    public long Size => size;
}
