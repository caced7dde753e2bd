public static class OrderBoardMachineManager
{
    public static int PowerUpBatchNumber { get; set; }
}
