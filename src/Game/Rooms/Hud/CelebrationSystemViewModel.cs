/*
 * Ends a celebration after a time that depends on its intensity: Initialize starts a routine that
 * waits, raises CelebrationCompleted and destroys the object.
 */
using System.Collections;

/// <summary>Leaves fly through the room, the longer the greater the joy.</summary>
public class CelebrationSystemViewModel : ViewModelBase
{
    /// <summary>
    /// In seconds, indexed by CelebrationIntensity: Large, 2, lasts 3. A new intensity needs an
    /// entry here.
    /// </summary>
    private static float[] IntensityDuration = [1, 2, 3];

    public CelebrationIntensity Intensity { get; private set; }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is [CelebrationIntensity intensity, ..]) Intensity = intensity;
        NotifyAllPropertiesChanged();
        StartRoutine(End());
    }

    private IEnumerator End()
    {
        yield return Wait.Seconds(IntensityDuration[(int)Intensity]);
        GameNotifications.RaiseCelebrationCompleted();
        Object.Destroy();
    }
}
