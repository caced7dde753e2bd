public partial class JXCloudSyncV2
{
    private const int CodesKept = 20;

    private readonly string?[] diagnosticBuffer = new string?[CodesKept];
    private int diagnosticCodesAddedThisSession;

    /// <summary>What has happened to this save, in short words, the newest last. It travels in the save itself.</summary>
    public string? DiagnosticBufferData
    {
        get => string.Join(' ', diagnosticBuffer);
        set
        {
            if (value == null) return;
            var codes = value.Split(' ');
            for (int to = CodesKept - 1 - diagnosticCodesAddedThisSession, from = codes.Length - 1; to >= 0 && from >= 0; to--, from--)
                diagnosticBuffer[to] = codes[from];
        }
    }

    public void AppendDiagnosticCode(string code)
    {
        if (code.Contains(' ')) throw new ArgumentException("Diagnostic codes cannot contain whitespace.");
        diagnosticBuffer.AsSpan(1).CopyTo(diagnosticBuffer);
        diagnosticBuffer[^1] = code;
        diagnosticCodesAddedThisSession = Math.Min(diagnosticCodesAddedThisSession + 1, CodesKept);
        JXGameManager.RequestSaveUserBlob();
    }
}
