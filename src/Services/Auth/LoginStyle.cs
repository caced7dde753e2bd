namespace Orvane.Qkit.Services.Auth;

/// <summary>Whether several accounts of one player share a save.</summary>
public enum LoginStyle
{
    BlobFree = 0,
    BlobTied = 1,
}

public static class LoginStyleExtensions
{
    public static string GetStringValue(this LoginStyle style) => style switch
    {
        LoginStyle.BlobFree => "blob-free",
        LoginStyle.BlobTied => "blob-tied",
        _ => "",
    };
}
