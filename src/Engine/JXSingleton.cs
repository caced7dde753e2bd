/// <summary>The one manager of its type, found when first needed and again when it was replaced.</summary>
public static class JXSingleton<T> where T : Component
{
    public static T? Get => JXGlobals.GetManager<T>();
}
