/*
 * Gives GameSounds and LegendsManager members that can be called without effect: music counts as
 * off, and stopping it or raising the legend meter does nothing.
 */
namespace CoreRack;

public static class AwaitedForSpecials
{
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
