public static class GoldenTicketManager
{
    public static bool IsGoldenTicketLevel(ProtoArcadeLevel? level) => false;
    public static bool IsSocketItemGTLEItem(string? socketItemId) => false;
}
