/// <summary>Mirabelle's boxes: which sweets the player has made, and which one he is making.</summary>
public sealed class EOCBoxManager
{
    private const string BoxKey = "EOC_";

    private readonly Dictionary<string, EOCBoxItemState> _states = [];
    private readonly List<string> _claimQueue = [];
    private readonly HashSet<string> _completedBoxesWithCollectedRewards = [];
    private string _activeItem = "";
    private int _knownBoxes;

    public static IReadOnlyList<EOCBoxData> Boxes => JXProtoDatabase.GetDataByTypeAndId<EOCConfig>("EOC_Config")?.Boxes ?? [];

    /// <summary>The one that he is making; null only when there are no boxes.</summary>
    public EOCBoxItem? ActiveItem => GetAllItems().FirstOrDefault(item => item.Id == _activeItem) ?? GetAllItems().FirstOrDefault();

    /// <summary>The one that he fills.</summary>
    public EOCBoxData? GetActiveBox() => ActiveItem?.Box;

    /// <summary>All sweets of all boxes have been made: the recipes go on, without new ones.</summary>
    public bool IsEndlessMode => !GetAllUnclaimedItems().Any();

    /// <summary>Somebody has written more boxes since he looked last.</summary>
    public bool DetectedNewBoxes => _knownBoxes > 0 && _knownBoxes < Boxes.Count;

    /// <summary>What he has made and not yet seen in its box.</summary>
    public EOCBoxItem? GetNextItemToClaim() => GetAllItems().FirstOrDefault(InClaimQueue);

    /// <summary>One that is full, and whose gift he doesn't have yet.</summary>
    public EOCBoxData? FullBox => Boxes.FirstOrDefault(box => IsComplete(box) && !_completedBoxesWithCollectedRewards.Contains(box.Id));

    public static IEnumerable<EOCBoxItem> GetAllItems() => Boxes.SelectMany(ItemsOf);

    public static IEnumerable<EOCBoxItem> ItemsOf(EOCBoxData box) => box.Items.Select((_, place) => new EOCBoxItem(box, place));

    public IEnumerable<EOCBoxItem> GetAllUnclaimedItems() => GetAllItems().Where(item => !IsClaimed(item));

    public bool InClaimQueue(EOCBoxItem item) => _claimQueue.Contains(item.Id);

    public EOCBoxItemState StateOf(EOCBoxItem item) => _states.TryGetValue(item.Id, out var state) ? state : _states[item.Id] = new();

    public bool IsClaimed(EOCBoxItem item) => StateOf(item).TimesClaimed > 0;

    public int GetTotalClaimedItems(EOCBoxData box) => ItemsOf(box).Count(IsClaimed);

    public bool IsComplete(EOCBoxData box) => ItemsOf(box).All(IsClaimed);

    /// <summary>It is done and lies in its box.</summary>
    public void Claim(EOCBoxItem item)
    {
        if (!IsClaimed(item)) _claimQueue.Add(item.Id);
        StateOf(item).IncreaseClaimCounter();
        StatManager.TrackMilestone("EOC_chocolate_complete", $"{item.Id}_{StateOf(item).MaximumTierCompleted}");
    }

    public void RemoveFromClaimQueue(EOCBoxItem item)
    {
        if (_claimQueue.Remove(item.Id)) JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Another sweet: of the same box, as long as one is missing there. When none is missing anywhere, any.</summary>
    public void ChangeActiveItem()
    {
        var active = ActiveItem;
        var missing = GetAllUnclaimedItems().ToList();
        var inBox = missing.Where(item => item.Box.Id == active?.Box.Id).ToList();
        Choose(inBox.Count > 0 ? inBox : missing.Count > 0 ? missing : [.. GetAllItems()]);
    }

    /// <summary>He goes on with that sweet, if he hasn't made it meanwhile.</summary>
    public void GoOnWith(string? id)
    {
        if (GetAllUnclaimedItems().Any(item => item.Id == id)) _activeItem = id!;
    }

    /// <summary>He goes on with that box. False when nothing is missing there.</summary>
    public bool SetActiveBox(EOCBoxData box)
    {
        if (box.Id == ActiveItem?.Box.Id || IsComplete(box)) return false;
        Choose([.. ItemsOf(box).Where(item => !IsClaimed(item))]);
        return true;
    }

    public void SetRewarded(EOCBoxData box) => _completedBoxesWithCollectedRewards.Add(box.Id);

    public void UpdateKnownBoxes()
    {
        if (_knownBoxes == Boxes.Count) return;
        _knownBoxes = Boxes.Count;
        JXGameManager.RequestSaveUserBlob();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var boxes = new BlobSaveDictionary();
        // Null for those that nobody makes any more.
        foreach (var box in _states.GroupBy(static state => GetAllItems().FirstOrDefault(item => item.Id == state.Key)?.Box.Id))
        {
            var items = new BlobSaveDictionary();
            foreach (var (item, state) in box) items.Add(item, state.GetBlobDataToSave());
            boxes.Add(BoxKey + box.Key, items);
        }

        return new()
        {
            { "ActiveBoxItem", _activeItem },
            { "Boxes", boxes },
            { "EOC_ItemsToClaim", ListOf(_claimQueue) },
            { "CompletedBoxes", ListOf(_completedBoxesWithCollectedRewards) },
            { "KnownBoxesQuantity", _knownBoxes },
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _states.Clear();
        _claimQueue.Clear();
        _completedBoxesWithCollectedRewards.Clear();
        _activeItem = OrvaneUtil.GetOrDefault(data, "ActiveBoxItem", "")!;
        var boxes = OrvaneUtil.GetDictionary(data, "Boxes") ?? [];
        var items = boxes.Where(static one => !one.Key.StartsWith(BoxKey, StringComparison.Ordinal)) // an older game wrote them without their boxes
            .Concat(boxes.Where(static one => one.Key.StartsWith(BoxKey, StringComparison.Ordinal)).SelectMany(static box => box.Value as JsonMap ?? []));
        foreach (var (item, state) in items)
            if (state is JsonMap saved) (_states[item] = new()).RestoreFromBlobData(saved);
        _claimQueue.AddRange((data.GetValueOrDefault("EOC_ItemsToClaim") as JsonList ?? []).OfType<string>());
        _completedBoxesWithCollectedRewards.UnionWith((data.GetValueOrDefault("CompletedBoxes") as JsonList ?? []).OfType<string>());
        _knownBoxes = OrvaneUtil.GetOrDefault(data, "KnownBoxesQuantity", 0);
    }

    private static BlobSaveList ListOf(IEnumerable<string> ids)
    {
        var list = new BlobSaveList();
        foreach (var id in ids) list.Add(id);
        return list;
    }

    /// <summary>Not the same again, if there is another one.</summary>
    private void Choose(List<EOCBoxItem> from)
    {
        if (from.Count > 1) from.RemoveAll(item => item.Id == ActiveItem?.Id);
        if (from.Count > 0) _activeItem = from[Random.Shared.Next(from.Count)].Id;
    }
}
