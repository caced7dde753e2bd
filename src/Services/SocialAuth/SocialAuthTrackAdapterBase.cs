namespace Orvane.SocialAuth.Common;

/// <summary>Where it is counted that accounts and players change.</summary>
public abstract class SocialAuthTrackAdapterBase
{
    public abstract void LogAssociate(
        string attribute, string? value1, long? value2, long? value3, string? value4, string? kingdom, string? phylum, string? clazz);
}
