using System.Collections;

/// <summary>Brings the objects of a saved game back, a few in each frame. Only when all are there can the game be saved again.</summary>
public class JXEntityChunkManager : Component
{
    private const int SliceInMs = 33;

    private static bool gameDidLoad;

    public delegate void ChunkQuestion(string chunkId, ref bool isVisible);

    /// <summary>Whoever hides a piece of the map says so.</summary>
    public static event ChunkQuestion? IsMapChunkVisible;

    public static bool RaiseIsMapChunkVisible(string chunkId)
    {
        var isVisible = true;
        IsMapChunkVisible?.Invoke(chunkId, ref isVisible);
        return isVisible;
    }

    /// <summary>Every object of the saved game is there.</summary>
    public static event Action? LoadAddedEntitiesComplete;
    public static void RaiseLoadAddedEntitiesComplete() => LoadAddedEntitiesComplete.Tell();

    public static event Action? OnPostLoadAddedEntitiesComplete;
    public static void RaiseOnPostLoadAddedEntitiesComplete() => OnPostLoadAddedEntitiesComplete.Tell();

    public static bool AllEntitiesLoaded { get; private set; }

    /// <summary>What belongs to the scenes is there at once; the rest when the start-up has ended.</summary>
    public static IEnumerator Initialize(Dictionary<string, JsonList> alreadyAdded)
    {
        AllEntitiesLoaded = false;
        var gameManager = JXGameManager.Instance!;
        var entitiesToAdd = new Dictionary<string, JsonList>(alreadyAdded);
        if (entitiesToAdd.Remove("static", out var ofScenes))
            for (var steps = gameManager.AddEntities("static", ofScenes); steps.MoveNext();)
            {
            }

        while (!gameDidLoad) yield return null;
        yield return LoadAddedEntities(entitiesToAdd);
    }

    public static IEnumerator LoadAddedEntities(Dictionary<string, JsonList> entitiesToAdd)
    {
        var gameManager = JXGameManager.Instance!;
        var sliceEnd = OrvaneUtil.CurrentTime.AddMilliseconds(SliceInMs);
        foreach (var bin in JXLoadingCoords.VisitLoadingCoords())
        {
            if (!entitiesToAdd.Remove(bin, out var records)) continue;
            if (records.Count == 0) JXEntitiesManager.Instance.OrNull()?.Touch(bin);
            for (var steps = gameManager.AddEntities(bin, records); steps.MoveNext();)
                if (IsSliceOver()) yield return null;
        }

        // Once more for what failed in earlier versions, and for pieces that the map no longer has.
        var lost = new JsonMap(gameManager.UnloadedEntities);
        foreach (var (bin, records) in entitiesToAdd)
            lost[bin] = lost.GetValueOrDefault(bin) is JsonList others ? new JsonList([.. others, .. records]) : records;
        gameManager.UnloadedEntities.Clear();
        foreach (var (bin, records) in lost)
            for (var steps = gameManager.AddEntities(bin, records as JsonList ?? []); steps.MoveNext();)
                if (IsSliceOver()) yield return null;

        JXTimers.SetMilestone("Done Loading Entities");
        RaiseLoadAddedEntitiesComplete();
        RaiseOnPostLoadAddedEntitiesComplete();
        AllEntitiesLoaded = true;

        bool IsSliceOver()
        {
            if (OrvaneUtil.CurrentTime <= sliceEnd) return false;
            sliceEnd = OrvaneUtil.CurrentTime.AddMilliseconds(SliceInMs);
            return true;
        }
    }

    protected override void OnCreated() => JXEngineNotifications.GameDidLoad += HandleGameDidLoad;

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= HandleGameDidLoad;
        gameDidLoad = false;
        AllEntitiesLoaded = false;
    }

    private static void HandleGameDidLoad() => gameDidLoad = true;
}
