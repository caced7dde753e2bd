namespace CoreRack;

public static class AwaitedForSpecials
{
    extension(RackPieceRainbowSwirl swirl)
    {
        public void AddColorPetal(int color, RackAction? parentAction) { }
    }

    extension(GameSounds)
    {
        public static bool musicEnabled => false;
        public static void StopPlayingGameMusic() { }
    }

    extension(LegendsManager legends)
    {
        public void IncrementLegendMeter() { }
    }
}
