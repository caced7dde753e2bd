/// <summary>
/// What the next board costs: a life, and the helpers that go along. It is taken, and saved, when the board stands: a level that doesn't begin
/// costs nothing, whatever kept it from beginning.
/// </summary>
public static class LevelCosts
{
    private static bool _hasLife;
    private static List<(string Id, Action Take)> _helpers = [];

    public static void AddLife() => _hasLife = true;

    public static void AddHelper(string id, Action take) => _helpers.Add((id, take));

    public static int CountHelpers(string id) => _helpers.Count(helper => helper.Id == id);

    /// <summary>They are chosen anew.</summary>
    public static void ForgetHelpers() => _helpers.Clear();

    /// <summary>The level doesn't begin.</summary>
    public static void Forget()
    {
        _hasLife = false;
        ForgetHelpers();
    }

    /// <summary>The board stands.</summary>
    public static void Take()
    {
        if (!_hasLife && _helpers.Count == 0) return;
        if (_hasLife && GameLivesManager.Instance.OrNull() is { } lives)
        {
            lives.LoseLife();
            StatManager.TrackCount("life", "spend", "level_attempt", "level_started", "", TransitionManager.Instance.OrNull()?.CurrentLevel?.name ?? "", -1);
        }

        foreach (var (_, take) in _helpers) take();
        Forget();
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
