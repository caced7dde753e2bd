public static class OrderBoardProgressManager
{
    public static int CurrentRezizirododLevel => 0;
}
