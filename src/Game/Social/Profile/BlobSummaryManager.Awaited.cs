public static class BlobSummaryManager
{
    public static Friend? GetActivePlayer() => null;
}
