public static class GoldenTicketManager
{
    public static bool IsGoldenTicketLevel(ProtoArcadeLevel? level) => false;
}
