public class LegendsManager : Component
{
    public static LegendsManager? GetInstance => null;
    public static bool UsingLegends => GetInstance.Exists();
    public bool CanSpawnCollectItems => false;
    public int BonanzaReduceColorCount => 3;
    public bool IsMeterFull => false;
    public bool AreLegendItemsCollectable => false;
    public void IncrementLegendMeter() { }
    public void ParseScript(RackScript script) { }
    public bool UserTriggered { get; set; }
    public bool CanPerformLegendSpecial() => false;
    public System.Collections.IEnumerator ShowLumaraWheel(bool outOfMoves) { yield break; }
}
