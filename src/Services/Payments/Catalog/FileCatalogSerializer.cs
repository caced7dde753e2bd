/*
 * Two places to keep the catalog's JSON, a file and a preferences key. JsonCatalogSerializerCommon
 * makes and reads the text, asks IsCatalogPresent before ReadCatalog, and turns exceptions thrown
 * here into error results.
 */
using System.Text;
using Stage;

namespace Orvane.Payments.IAP.Impl;

/// <param name="filePath">Null keeps nothing.</param>
public sealed class FileCatalogSerializer(string? filePath) : JsonCatalogSerializerCommon
{
    public FileCatalogSerializer(InAppPurchaseSettings settings)
        : this(string.IsNullOrEmpty(settings.CachedCatalogFilePath) ? InAppPurchaseSettings.GetCachedCatalogDefaultPath() : settings.CachedCatalogFilePath)
    {
    }

    /// <summary>
    /// File.Exists is false for a null path, so Load stops at NoCacheFound and ReadCatalog isn't
    /// reached with null.
    /// </summary>
    protected override bool IsCatalogPresent() => File.Exists(filePath);
    protected override string ReadCatalog() => File.ReadAllText(filePath!);

    protected override void WriteCatalog(string text)
    {
        // A null path writes nothing, and Save still reports success.
        if (filePath != null) UserFolder.Replace(filePath, Encoding.UTF8.GetBytes(text));
    }
}

public sealed class PrefsCatalogSerializer(PreferencesBase prefs, string prefsKey) : JsonCatalogSerializerCommon
{
    protected override bool IsCatalogPresent() => prefs.HasKey(prefsKey);
    protected override string ReadCatalog() => prefs.GetString(prefsKey);

    protected override void WriteCatalog(string text)
    {
        prefs.SetString(prefsKey, text);
        prefs.Save();
    }
}
