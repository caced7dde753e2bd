/// <summary>
/// What the next board costs: a life, and the helpers that go along. It is taken, and saved, when the board stands: a level that doesn't begin
/// costs nothing, whatever kept it from beginning.
/// </summary>
public static class LevelCosts
{
    private static ILevelLives? _lives;
    private static List<(string Id, Action Take)> _helpers = [];

    public static void AddLife(ILevelLives lives) => _lives = lives;

    public static void AddHelper(string id, Action take) => _helpers.Add((id, take));

    public static int CountHelpers(string id) => _helpers.Count(helper => helper.Id == id);

    /// <summary>They are chosen anew.</summary>
    public static void ForgetHelpers() => _helpers.Clear();

    /// <summary>The level doesn't begin.</summary>
    public static void Forget()
    {
        _lives = null;
        ForgetHelpers();
    }

    /// <summary>The board stands.</summary>
    public static void Take()
    {
        if (_lives == null && _helpers.Count == 0) return;
        _lives?.Spend(TransitionManager.Instance.OrNull()?.CurrentLevel?.name ?? "");
        foreach (var (_, take) in _helpers) take();
        Forget();
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
