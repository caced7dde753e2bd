/// <summary>Scenes that come and go together, in the order in which they were named.</summary>
public sealed class SceneGroup
{
    public List<string>? scenes { get; private set; }

    public bool HasScenes => scenes is { Count: > 0 };

    public void AddScene(string sceneName)
    {
        scenes ??= [];
        if (!scenes.Contains(sceneName)) scenes.Add(sceneName);
    }
}
