using System.Globalization;

namespace Orvane.Publishing;

/// <summary>
/// Whose turn it is with a call. The bytes on their way are shared out between accounts, networks and all together, as <see cref="Share"/> says: half of them
/// for what comes, half for what goes. Whoever would have more waits until some of his are free again, and nobody waits behind him.
/// </summary>
public sealed class Turns
{
    private readonly Dictionary<string, Load> _loads = [];
    private readonly LinkedList<Turn> _waiting = [];

    /// <param name="account">0 for somebody who isn't known.</param>
    /// <param name="network">As <see cref="Network"/> names it.</param>
    /// <returns>Null when too many of his calls wait already.</returns>
    /// <exception cref="OperationCanceledException">He has gone, or it took too long.</exception>
    public async Task<Turn?> Take(long account, string network, long bytes, CancellationToken end)
    {
        var turn = new Turn(this, bytes);
        lock (_loads)
        {
            Join(turn, "", Share.Bytes, int.MaxValue);
            if (network != Network.Here) Join(turn, network, Share.BytesOfNetwork, Share.WaitingOfNetwork);
            if (account != 0) Join(turn, account.ToString(CultureInfo.InvariantCulture), Share.BytesOfAccount, Share.WaitingOfAccount);
            if (turn.Loads.Exists(static load => load.Waiting > load.MostWaiting))
            {
                Leave(turn);
                return null;
            }

            _waiting.AddLast(turn);
            GoOn();
        }

        try
        {
            await turn.Begun.Task.WaitAsync(end).ConfigureAwait(false);
            return turn;
        }
        catch
        {
            turn.Dispose();
            throw;
        }
    }

    private void Join(Turn turn, string caller, long mostBytes, int mostWaiting)
    {
        if (!_loads.TryGetValue(caller, out var load)) _loads[caller] = load = new Load(caller, mostBytes / 2, mostWaiting);
        load.Turns++;
        load.Waiting++;
        turn.Loads.Add(load);
    }

    private void GoOn()
    {
        for (var next = _waiting.First; next != null;)
        {
            var (node, turn) = (next, next.Value);
            next = next.Next;
            if (turn.Loads.Exists(load => load.Bytes > 0 && load.Bytes + turn.Bytes > load.MostBytes)) continue;
            _waiting.Remove(node);
            foreach (var load in turn.Loads)
            {
                load.Waiting--;
                load.Bytes += turn.Bytes;
            }

            turn.Begun.SetResult();
        }
    }

    private void Leave(Turn turn)
    {
        foreach (var load in turn.Loads)
        {
            if (turn.Begun.Task.IsCompleted) load.Bytes -= turn.Bytes;
            else load.Waiting--;
            if (--load.Turns == 0) _loads.Remove(load.Caller);
        }

        turn.Loads.Clear();
    }

    /// <summary>To dispose of it lets the next ones go on.</summary>
    public sealed class Turn : IDisposable
    {
        private readonly Turns _turns;

        internal Turn(Turns turns, long bytes) => (_turns, Bytes) = (turns, bytes);

        internal long Bytes { get; private set; }
        internal List<Load> Loads { get; } = [];
        internal TaskCompletionSource Begun { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        /// <summary>It is known by now how many there are.</summary>
        public void Correct(long bytes)
        {
            lock (_turns._loads)
            {
                foreach (var load in Loads) load.Bytes += bytes - Bytes;
                Bytes = bytes;
                _turns.GoOn();
            }
        }

        public void Dispose()
        {
            lock (_turns._loads)
            {
                if (!Begun.Task.IsCompleted) _turns._waiting.Remove(this);
                _turns.Leave(this);
                _turns.GoOn();
            }
        }
    }

    /// <summary>What one caller has on its way, or all together.</summary>
    internal sealed class Load(string caller, long mostBytes, int mostWaiting)
    {
        public string Caller => caller;
        public long MostBytes => mostBytes;
        public int MostWaiting => mostWaiting;
        public int Turns { get; set; }
        public int Waiting { get; set; }
        public long Bytes { get; set; }
    }
}
