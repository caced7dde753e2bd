/// <summary>Steps of a script for the big jelly, for pictures of it. The player must be in a squad: "squad join".</summary>
public static class JellySteps
{
    private const string Example = "jelly join, open, crystals 30, throw 5000, over"
        + "  # waits until his squad throws, opens the lane, leaves him some, throws as a level would, ends it";

    public static void Teach() => PlayScript.Teach(Example, static words =>
    {
        if (EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull() is not { } jelly) return false;
        var amount = words.Length > 2 ? int.Parse(words[2], System.Globalization.CultureInfo.InvariantCulture) : 0;
        switch (words[1])
        {
            case "join":
                if (jelly.InActiveState) return true;
                if (jelly.GetState() is RorevUver_ActiveForMeState waiting) waiting.StartEventIfEligible();
                return false;
            case "open":
                jelly.OpenFromHome();
                break;
            case "crystals":
                jelly.EventContext.AddShardsToWallet(amount);
                break;
            case "throw":
                jelly.EventContext.AddDamage(amount);
                SquadsManager.Instance.OrNull()?.PatchRushScores();
                break;
            case "over":
                jelly.EventContext.SetEventStartTimeAndDuration(jelly.EventContext.EventStartTimestamp, 1, jelly.EventContext.SquadId);
                break;
            default: throw new ArgumentException($"The jelly knows no \"{words[1]}\", but join, open, crystals, throw and over.");
        }

        return true;
    });
}
