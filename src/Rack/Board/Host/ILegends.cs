using System.Collections;

namespace CoreRack;

/// <summary>The helper whose meter fills with what the board gives, and who then helps it.</summary>
public interface ILegends
{
    bool AreLegendItemsCollectable { get; }
    bool CanSpawnCollectItems { get; }
    bool IsMeterFull { get; }
    bool UserTriggered { get; set; }
    int BonanzaReduceColorCount { get; }

    void ParseScript(RackScript script);
    void IncrementLegendMeter();
    bool CanPerformLegendSpecial();
    IEnumerator ShowLumaraWheel(bool outOfMoves);
}
