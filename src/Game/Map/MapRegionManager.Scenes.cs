using System.Collections;

/// <summary>A region with a scene of its own, through which one can travel. One without is a picture.</summary>
public partial class MapRegionManager
{
    private void LoadRegionsMap(int regionIndex, Action? callback)
    {
        MapCameraManager.Instance.OrNull()?.RemoveInteractableMapElements(false);
        var scene = RegionAt(regionIndex)?.id ?? "";
        JXCrashReportingManager.LeaveBreadcrumb($"LoadRegionsMap {regionIndex}: {scene}");
        if (Scenes.IsKnown(scene))
        {
            StartRoutine(LoadScene(scene, callback));
            return;
        }

        if (RegionAt(regionIndex) is not { omitFromProgression: true })
            StageLog.WarnOnce($"The region {regionIndex} has no scene of its own: its picture is shown");
        ClearRegionAndMapOutsideOfRange(regionIndex, regionIndex);
        ShowOwnCamera(true);
        StartRoutine(LoadRegionsAndMapsInRange(regionIndex, regionIndex, callback));
    }

    private IEnumerator LoadScene(string scene, Action? callback)
    {
        var load = Scenes.LoadBeside(scene);
        while (!load.IsDone) yield return null;
        ClearRegionAndMapOutsideOfRange(int.MaxValue, int.MaxValue);
        ShowOwnCamera(!MapCameraManager.IsInstantiated);
        try
        {
            callback?.Invoke();
        }
        finally
        {
            GameNotifications.RaiseRegionsAndMapsLoaded(); // whatever happens, the door opens
        }
    }

    /// <summary>The scene brings its camera along.</summary>
    private void ShowOwnCamera(bool isShown)
    {
        if (Object.Child("Camera") is { } camera) camera.IsActive = isShown;
    }
}
