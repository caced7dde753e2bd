/// <summary>What scripted scenes ask of the world: objects by name, and a look at some place that nobody interrupts.</summary>
public static class GameActionUtils
{
    private const string Cloned = "(Clone)";

    /// <summary>The first active object with that name, or at the end of that path, which may begin anywhere. Copies of templates count, too.</summary>
    public static SceneObject? FindObjectByName(string nameOrPath)
    {
        if (nameOrPath.Contains('/')) return FirstActive(thing => isValidPath(thing, nameOrPath));
        return FirstActive(thing => thing.Name == nameOrPath) ?? FirstActive(thing => thing.Name == nameOrPath + Cloned);
    }

    public static bool isValidPath(SceneObject thing, string path)
    {
        SceneObject? here = thing;
        foreach (var name in path.Split('/').Reverse())
        {
            if (!here.Exists() || here.Name != name && here.Name != name + Cloned) return false;
            here = here.Parent;
        }

        return true;
    }

    /// <summary>The map's camera goes there; until it has arrived, the player can't touch anything.</summary>
    public static void PanCameraUninterrupted(Vector3 point, float distance, Action? onComplete = null, float speedMultiplier = 1, bool ignoreBounds = false)
    {
        if (!JXRtsCameraController.Instance.Exists())
        {
            onComplete?.Invoke();
            return;
        }

        SetTouchable(false);
        JXRtsCameraController.FocusCameraAt(point, distance, () =>
        {
            SetTouchable(true);
            onComplete?.Invoke();
        }, speedMultiplier, ignoreBounds);
    }

    private static void SetTouchable(bool isTouchable)
    {
        if (JXTouchManager.Instance.OrNull() is { } touches) touches.ProcessInput = isTouchable;
    }

    private static SceneObject? FirstActive(Func<SceneObject, bool> fits) => FirstActive(World.Roots, fits);

    private static SceneObject? FirstActive(IEnumerable<SceneObject> things, Func<SceneObject, bool> fits)
    {
        foreach (var thing in things.Where(thing => thing.Exists() && thing.IsActiveInScene))
        {
            if (fits(thing)) return thing;
            if (FirstActive(thing.Children, fits) is { } below) return below;
        }

        return null;
    }
}
