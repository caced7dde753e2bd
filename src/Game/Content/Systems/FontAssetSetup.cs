/// <summary>A font of a language, as it comes with its bundle.</summary>
public sealed class FontAssetSetup(LetterFace? newFont)
{
    /// <summary>All texts can use its letters from now on, and the languages count as written.</summary>
    public void SetupFontFallback(IEnumerable<string>? localeCodes)
    {
        if (newFont == null) return;
        newFont.Join();
        QLocManager.Instance.OrNull()?.OnFontAssetLoaded(localeCodes);
    }
}
