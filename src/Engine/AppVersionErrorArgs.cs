/// <summary>The stored game was saved by a newer program than this one.</summary>
public sealed record AppVersionErrorArgs(long RequiredVersion, long MyVersion, string Reason);
