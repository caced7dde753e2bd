using System.Collections;

public static class BlobSaveCollectionsUtil
{
    internal const string Refusal = "You may only use BlobSaveDictionary, BlobSaveList, string, bool, null, or a numeric primitive type.";

    /// <summary>Whether the saved game can hold the value as it is.</summary>
    public static bool IsSupportedType(object? value) => value is
        null or string or bool or BlobSaveDictionary or BlobSaveList
        or sbyte or byte or short or ushort or int or uint or long or ulong or float or double;

    internal static bool TryConvert(object? value, bool deepCopy, out object? converted)
    {
        converted = value;
        if (IsSupportedType(value)) return true;
        if (!deepCopy) return false;
        switch (value)
        {
            case IDictionary map: converted = new BlobSaveDictionary(map.GetEnumerator(), true); return true;
            case IList list: converted = new BlobSaveList(list.GetEnumerator(), true); return true;
            case IUserBlobCallbacks2 section: converted = section.GetBlobDataToSave(); return true;
            default: return false;
        }
    }

    internal static InvalidOperationException ReadOnly() => new("A section of the saved game can only be added to.");
}
