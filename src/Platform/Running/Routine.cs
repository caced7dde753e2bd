using System.Collections;

namespace Stage;

/// <summary>Steps that pause and go on, tick by tick: one enumerator with those it waits for stacked above it.</summary>
public sealed class Routine
{
    private readonly Component _owner;
    private IEnumerator?[] _stack = new IEnumerator?[2];
    private int _depth;
    private object? _awaited;
    private bool _isStepping;
    private bool _isStopping;

    internal Routine(Component owner, IEnumerator steps)
    {
        _owner = owner;
        _stack[_depth++] = steps;
    }

    public bool IsDone => _depth == 0;

    /// <summary>What ended it early, if anything did.</summary>
    public Exception? Error { get; private set; }

    internal Component Owner => _owner;

    /// <summary>Ends it where it stands; its finally blocks run.</summary>
    public void Stop()
    {
        if (_isStepping)
        {
            _isStopping = true; // its own step goes on to the next wait
            return;
        }

        while (_depth > 0)
        {
            var steps = _stack[--_depth] as IDisposable;
            _stack[_depth] = null;
            try { steps?.Dispose(); }
            catch (Exception error) { Fail(error); }
        }
    }

    internal void Continue(bool atEndOfFrame)
    {
        if (_depth == 0 || _isStepping || !_owner.Exists()) return; // one whose owner has gone ends with this tick
        try
        {
            switch (_awaited)
            {
                case Wait wait when wait.UntilEndOfFrame != atEndOfFrame || !wait.IsOver: return;
                case Routine { IsDone: false }: return;
                case not Wait when atEndOfFrame: return;
            }
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }

        Step();
    }

    internal void Step()
    {
        _awaited = null;
        while (_depth > 0)
        {
            var top = _stack[_depth - 1]!;
            bool goesOn;
            _isStepping = true;
            try { goesOn = top.MoveNext(); }
            catch (Exception error)
            {
                _isStepping = false;
                Fail(error);
                return;
            }

            _isStepping = false;
            if (_isStopping)
            {
                _isStopping = false;
                Stop();
                return;
            }

            if (!goesOn)
            {
                _stack[--_depth] = null;
                continue;
            }

            switch (top.Current)
            {
                case Wait wait:
                    wait.Begin();
                    _awaited = wait;
                    return;
                case Routine { IsDone: true }:
                    continue;
                case Routine other:
                    _awaited = other;
                    return;
                case IEnumerator steps:
                    if (_depth == _stack.Length) Array.Resize(ref _stack, _depth * 2);
                    _stack[_depth++] = steps;
                    continue;
                default:
                    return; // null, or a value that only its caller understands: the next frame
            }
        }
    }

    private void Fail(Exception error)
    {
        Error = error;
        StageLog.Error($"A routine of {_owner} failed and was ended", error);
        Stop();
    }
}
