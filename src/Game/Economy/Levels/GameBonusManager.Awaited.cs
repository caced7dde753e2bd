public static class GameBonusManager
{
    public static bool IsAvailable => false;

    public static bool CurrentlyActive => false;

    public static System.Collections.IEnumerator CheckBonusState() => throw new NotImplementedException();
}
