using System.Collections;

namespace CoreRack;

/// <summary>Things that come to a board to be seen, and go again.</summary>
public partial class RackSigns
{
    private readonly Dictionary<Type, Func<object, IEnumerator>> _players = [];

    /// <summary>Something is shown that goes by itself. Its animation, if it has one, hears "start".</summary>
    public event Action<string, Vector3, float>? ThingShown;
    /// <param name="template">What it is made from.</param>
    /// <param name="place">In cells.</param>
    /// <param name="seconds">0 if it knows by itself when to go.</param>
    public void RaiseThingShown(string template, Vector3 place, float seconds = 0) => ThingShown.Tell(template, place, seconds);

    /// <summary>A picture says how it plays such scenes.</summary>
    public void Plays<TScene>(Func<TScene, IEnumerator> play) where TScene : notnull => _players[typeof(TScene)] = scene => play((TScene)scene);

    /// <summary>A scene for which the board waits: until it has been played, or not at all where nobody looks.</summary>
    public IEnumerator Play(object scene) => _players.TryGetValue(scene.GetType(), out var play) ? play(scene) : Nothing();

    /// <summary>The same for who goes on meanwhile. He hears when it is over: at once where nobody looks.</summary>
    public void Play(RackBehaviour owner, object scene, Action onOver)
    {
        if (_players.ContainsKey(scene.GetType())) owner.StartRoutine(PlayToEnd(scene, onOver));
        else onOver();
    }

    private IEnumerator PlayToEnd(object scene, Action onOver)
    {
        yield return Play(scene);
        onOver();
    }

    private static IEnumerator Nothing()
    {
        yield break;
    }
}
