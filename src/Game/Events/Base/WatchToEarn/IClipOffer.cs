using System.Collections;

/// <summary>Some more of what an event counts, for a clip on a card of <see cref="EventClip"/>.</summary>
public interface IClipOffer
{
    /// <summary>0 when there is nothing to be had.</summary>
    int GetAwardAmount(bool playerWon);

    /// <summary>How much he has got for it is said then; 0 for whoever left earlier.</summary>
    IEnumerator Watch(bool playerWon, Action<int> watched);
}
