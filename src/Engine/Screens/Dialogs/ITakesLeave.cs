using System.Collections;

/// <summary>A dialog that has something to show between its answer and its end. It closes when that is over.</summary>
public interface ITakesLeave
{
    IEnumerator TakeLeave();
}
