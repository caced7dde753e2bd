/// <summary>Mirabelle's boxes: which sweets the player has made, and which one he is making.</summary>
public sealed class EOCBoxManager
{
    private readonly Dictionary<string, (int Times, long Date)> _claimed = [];
    private readonly List<string> _claimQueue = [];
    private readonly HashSet<string> _rewardedBoxes = [];
    private string _activeItem = "";
    private int _knownBoxes;

    public static IReadOnlyList<EOCBoxData> Boxes => JXProtoDatabase.GetDataByTypeAndId<EOCConfig>("EOC_Config")?.Boxes ?? [];

    /// <summary>The one that he is making; null only when there are no boxes.</summary>
    public EOCBoxItem? ActiveItem => AllItems.FirstOrDefault(item => item.Id == _activeItem) ?? AllItems.FirstOrDefault();

    /// <summary>All sweets of all boxes have been made: the recipes go on, without new ones.</summary>
    public bool IsEndlessMode => AllItems.All(IsClaimed);

    /// <summary>Somebody has written more boxes since he looked last.</summary>
    public bool DetectedNewBoxes => _knownBoxes > 0 && _knownBoxes < Boxes.Count;

    /// <summary>What he has made and not yet seen in its box.</summary>
    public IEnumerable<EOCBoxItem> ItemsToClaim => AllItems.Where(item => _claimQueue.Contains(item.Id));

    /// <summary>One that is full, and whose gift he doesn't have yet.</summary>
    public EOCBoxData? FullBox => Boxes.FirstOrDefault(box => IsComplete(box) && !_rewardedBoxes.Contains(box.Id));

    private static IEnumerable<EOCBoxItem> AllItems => Boxes.SelectMany(ItemsOf);

    public static IEnumerable<EOCBoxItem> ItemsOf(EOCBoxData box) => box.Items.Select((_, place) => new EOCBoxItem(box, place));

    public bool IsClaimed(EOCBoxItem item) => TimesClaimed(item) > 0;

    public int TimesClaimed(EOCBoxItem item) => _claimed.GetValueOrDefault(item.Id).Times;

    /// <summary>Unix seconds; 0 when he hasn't made it yet.</summary>
    public long ClaimedDate(EOCBoxItem item) => _claimed.GetValueOrDefault(item.Id).Date;

    public int GetTotalClaimedItems(EOCBoxData box) => ItemsOf(box).Count(IsClaimed);

    public bool IsComplete(EOCBoxData box) => ItemsOf(box).All(IsClaimed);

    /// <summary>It is done and lies in its box.</summary>
    public void Claim(EOCBoxItem item)
    {
        if (!IsClaimed(item)) _claimQueue.Add(item.Id);
        _claimed[item.Id] = (TimesClaimed(item) + 1, JXTime.CurrentServerTimeWithOffset);
        StatManager.TrackMilestone("EOC_chocolate_complete", item.Id);
    }

    public void RemoveFromClaimQueue(EOCBoxItem item)
    {
        if (_claimQueue.Remove(item.Id)) JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Another sweet: of the same box, as long as one is missing there. When none is missing anywhere, any.</summary>
    public void ChangeActiveItem()
    {
        var active = ActiveItem;
        var missing = AllItems.Where(item => !IsClaimed(item)).ToList();
        var inBox = missing.Where(item => item.Box.Id == active?.Box.Id).ToList();
        Choose(inBox.Count > 0 ? inBox : missing.Count > 0 ? missing : [.. AllItems]);
    }

    /// <summary>He goes on with that box. False when nothing is missing there.</summary>
    public bool SetActiveBox(EOCBoxData box)
    {
        if (box.Id == ActiveItem?.Box.Id || IsComplete(box)) return false;
        Choose([.. ItemsOf(box).Where(item => !IsClaimed(item))]);
        return true;
    }

    public void SetRewarded(EOCBoxData box) => _rewardedBoxes.Add(box.Id);

    public void UpdateKnownBoxes()
    {
        if (_knownBoxes == Boxes.Count) return;
        _knownBoxes = Boxes.Count;
        JXGameManager.RequestSaveUserBlob();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var claimed = new BlobSaveDictionary();
        foreach (var (item, (times, date)) in _claimed) claimed.Add(item, new BlobSaveDictionary { { "claimed", times }, { "claim_date", date } });
        return new()
        {
            { "ActiveBoxItem", _activeItem }, { "Boxes", claimed }, { "EOC_ItemsToClaim", ListOf(_claimQueue) }, { "CompletedBoxes", ListOf(_rewardedBoxes) },
            { "KnownBoxesQuantity", _knownBoxes },
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _claimed.Clear();
        _claimQueue.Clear();
        _rewardedBoxes.Clear();
        _activeItem = OrvaneUtil.GetOrDefault(data, "ActiveBoxItem", "")!;
        foreach (var (item, claim) in OrvaneUtil.GetDictionary(data, "Boxes") ?? [])
            if (claim is JsonMap made) _claimed[item] = (OrvaneUtil.GetOrDefault(made, "claimed", 0), OrvaneUtil.GetOrDefault(made, "claim_date", 0L));
        _claimQueue.AddRange((data.GetValueOrDefault("EOC_ItemsToClaim") as JsonList ?? []).OfType<string>());
        _rewardedBoxes.UnionWith((data.GetValueOrDefault("CompletedBoxes") as JsonList ?? []).OfType<string>());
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
