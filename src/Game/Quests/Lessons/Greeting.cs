using System.Collections;

/// <summary>Marzel's word at the door, when the player comes home on another day: before anybody wants anything from him.</summary>
public sealed class Greeting : Component
{
    private const string Flag = "greeted_on_day", SunflowerFlag = "greeted_with_sunflower";
    private const int Words = 5;

    /// <summary>The player is at home.</summary>
    private static bool _hasLooked;

    private static int Today => (int)(JXTime.CurrentServerTimeWithOffsetAndFallback / JXTime.SECONDS_IN_A_DAY);

    /// <summary>The player has come to know the game on an earlier one.</summary>
    public static bool IsAnotherDay => JXTime.Instance.OrNull() is { installTimestamp: > 0 and var begun } && begun / JXTime.SECONDS_IN_A_DAY < Today;

    public static bool IsDue => IsAnotherDay && InventoryHelper.GetFlag(Flag) != Today;

    /// <summary>
    /// What he has to explain waits for it. Whoever is at home when the day changes is greeted only when he comes home again, and hears the rest meanwhile.
    /// </summary>
    public static bool ComesFirst => IsComing || (!_hasLooked && IsDue);

    /// <summary>He is about to speak: whatever wants to open waits for that.</summary>
    public static bool IsComing { get; private set; }

    protected override void OnFirstRun()
    {
        (IsComing, _hasLooked) = (IsDue, true);
        if (IsComing) StartRoutine(Greet());
    }

    protected override void OnDestroyed() => IsComing = _hasLooked = false;

    private static IEnumerator Greet()
    {
        ByItself.Take(); // no sheet speaks over him, least of all a shop
        while (RoomSpeechBubbleManager.Instance.OrNull() is not { CanSpeak: true }) yield return null;
        IsComing = false;
        InventoryHelper.SetFlag(Flag, Today);
        // In a narrow window he may sit beside it. Nobody waits for him then, and he speaks when he is seen.
        while (!FindMarzelHUD.IsMarzelOnScreen || RoomSpeechBubbleManager.Instance.OrNull() is not { CanSpeak: true }) yield return null;
        var isOfSunflower = PrizeWheelBadge.IsWaiting && InventoryHelper.GetFlag(SunflowerFlag) == 0; // once; then its badge says the rest
        if (isOfSunflower) InventoryHelper.SetFlag(SunflowerFlag, 1);
        var word = isOfSunflower ? "Sunflower" : (1 + Today % Words).ToString(System.Globalization.CultureInfo.InvariantCulture);
        RoomSpeechBubbleManager.Instance.OrNull()?.ShowMarzelFTUESpeechBubble(QLoc.T2("Dialogs", "Home_Greeting_" + word), 7);
    }
}
