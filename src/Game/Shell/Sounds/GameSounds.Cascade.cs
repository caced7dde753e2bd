/// <summary>Each match of a turn sounds higher than the one before, where the data have a sound for it: "Name_02" for the second, and so on.</summary>
public static partial class GameSounds
{
    private static SODictionary<ProtoSound>? cachedSoundData;
    private static HashSet<string>? _supers;

    /// <summary>The bonus after a win is running.</summary>
    private static bool heroMode;

    /// <summary>The sound itself, and its number over it.</summary>
    private static void PlayCascadeSound(string root)
    {
        var numbered = GetCascadeSequenceSoundId(root);
        if (numbered != root) Play(root);
        Play(numbered);
    }

    /// <summary>The highest number there is up to that of the match; the name itself if there is none.</summary>
    private static string GetCascadeSequenceSoundId(string root)
    {
        if (heroMode && IsSoundSuper(root)) return root;
        if ((cachedSoundData ??= JXProtoDatabase.GetSODictionaryByType<ProtoSound>(true)) is not { } known) return root;
        for (var match = GameSession.Rack.OrNull()?.MatchesThisTurn ?? 0; match >= 0; match--)
        {
            var numbered = FormattableString.Invariant($"{root}_{match:D2}");
            if (known.ContainsKey(numbered)) return numbered;
        }

        return root;
    }

    private static bool IsSoundSuper(string root) => (_supers ??=
    [
        settings.splitterChainRollover, settings.splitterCreated, settings.missileSplitterSpawn, settings.splitterFlySpawn, settings.splitterTrigger,
        settings.seekerFly, settings.seekerLand,
        settings.plumpFruit, settings.missileLand, settings.missileLaunched, settings.rocketLaunched, settings.rocketLanded,
        settings.rocketLaunchedHero, settings.rocketLandedHero,
        settings.prizedFruitCreated, settings.prizedFruitDragStandard, settings.prizedFruitDragLarge, settings.prizedFruitPopped,
        settings.prizedFruitPoppedHero,
        settings.prizedFruitPoppedFinal, settings.paintPieceCreated, settings.paintPiecePopped, settings.squareMatched, settings.barrelCreated,
        settings.barrelTriggered,
        settings.superCombined, settings.pumpkinBombCreated, settings.lumaraBombCreated, settings.gobstopper2xSwap,
    ]).Contains(root);
}
