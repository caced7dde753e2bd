/// <summary>Help for players who come back after a while, or who have tried a level often. This game offers neither.</summary>
public static class PlayerAssistanceManager
{
    public static int LAPSED_PLAYER_CPU_VALUE;
    public static int LEVEL_ATTEMPTS_PLAYER_CPU_VALUE;

    public static bool IsPlayerAidEnabled => false;
    public static bool LevelAttemptsPlayerAid => false;
}
