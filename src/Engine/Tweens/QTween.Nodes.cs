public sealed partial class QTween
{
    /// <summary>Something that takes time: a tween, or several of them.</summary>
    public abstract class Node
    {
        internal bool IsRunning { get; set; }

        /// <summary>Moves on by seconds; true when it has ended.</summary>
        internal abstract bool Step(float seconds);
    }

    /// <summary>Several tweens, and groups of them.</summary>
    public abstract class Collection : Node
    {
        private readonly bool _isRoot;
        private protected readonly List<Node> Nodes = [];

        private protected Collection(bool isRoot) => _isRoot = isRoot;

        /// <summary>Adds a group of its own, whose tweens run together.</summary>
        public Group AddGroup() => Add(new Group(isRoot: false));

        /// <summary>Moves an object to a position beside its parent.</summary>
        public void LocalMoveTo(
            SceneObject thing, Vector3 position, float time, Ease ease = Ease.Linear, float delay = 0, Action<object?>? end = null,
            object? endArgument = null) =>
            Custom(thing, position, time, static (thing, _) => thing.LocalPosition,
                static (thing, from, to, ease, ratio) => thing.LocalPosition = Vector3.Lerp((Vector3)from!, (Vector3)to!, EaseFunctionsSet.Apply(ease, ratio)),
                ease, delay, end, endArgument);

        /// <summary>
        /// Calls <paramref name="init"/> when its turn has come, and each frame <paramref name="update"/> with the object,
        /// what init gave, the data, the ease and the share of the time. That share is linear: the update applies the ease.
        /// </summary>
        public void Custom(
            SceneObject thing, object? data, float time, Func<SceneObject, object?, object?> init, Action<SceneObject, object?, object?, Ease, float> update,
            Ease ease = Ease.Linear, float delay = 0, Action<object?>? end = null, object? endArgument = null) =>
            Add(new Single(thing, data, time, init, update, ease, delay, end, endArgument));

        /// <summary>Drops all that it holds, without their last calls.</summary>
        public void Reset() => Nodes.Clear();

        private protected virtual bool StartsByItself => true;

        private T Add<T>(T node) where T : Node
        {
            Nodes.Add(node);
            if (_isRoot && StartsByItself) Run(this);
            return node;
        }
    }

    public sealed class Group : Collection
    {
        internal Group(bool isRoot) : base(isRoot)
        {
        }

        internal override bool Step(float seconds)
        {
            for (var i = 0; i < Nodes.Count; i++)
            {
                var node = Nodes[i];
                // Its last call may have changed the list.
                if (node.Step(seconds) && Nodes.Remove(node)) i--;
            }
            return Nodes.Count == 0;
        }
    }

    public sealed class Sequence : Collection
    {
        private readonly bool _autoStart;

        internal Sequence(bool isRoot, bool autoStart) : base(isRoot) => _autoStart = autoStart;

        private protected override bool StartsByItself => _autoStart;

        public void Start() => Run(this);

        internal override bool Step(float seconds)
        {
            while (Nodes.Count > 0)
            {
                var node = Nodes[0];
                if (!node.Step(seconds)) return false;
                Nodes.Remove(node);
                seconds = 0; // the next one begins in the same frame
            }
            return true;
        }
    }

    private sealed class Single(
        SceneObject thing, object? data, float time, Func<SceneObject, object?, object?> init, Action<SceneObject, object?, object?, Ease, float> update,
        Ease ease, float delay, Action<object?>? end, object? endArgument) : Node
    {
        private float _elapsed = -delay;
        private object? _start;
        private bool _hasStarted;

        internal override bool Step(float seconds)
        {
            if (!thing.Exists()) return true;
            _elapsed += seconds;
            if (_elapsed < 0) return false;
            try
            {
                if (!_hasStarted)
                {
                    _hasStarted = true;
                    _start = init(thing, data);
                }
                var ratio = time > 0 ? Math.Min(1, _elapsed / time) : 1;
                update(thing, _start, data, ease, ratio);
                if (ratio < 1) return false;
                end?.Invoke(endArgument);
            }
            catch (Exception error)
            {
                Debug.LogException(error, $"A tween of {thing} failed");
            }
            return true;
        }
    }
}
