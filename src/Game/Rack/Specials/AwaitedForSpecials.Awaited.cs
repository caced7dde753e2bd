namespace CoreRack;

public static class AwaitedForSpecials
{
    extension(RackPieceTorch torch)
    {
        public int GetSeekerCount() => 0;
        public void CaptureButterfly(int foodIndex) { }
    }

    extension(RackPieceRainbowSwirl swirl)
    {
        public void AddColorPetal(int color, RackAction? parentAction) { }
    }

    extension(RackPieceGrowCrop crop)
    {
        public bool IsInFinalState() => crop.Level <= 1;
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
