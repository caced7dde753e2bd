using System.Globalization;

namespace Orvane.Publishing;

/// <summary>
/// Whose turn it is with a call. The bytes on their way are shared out between accounts, networks and all together, as <see cref="Share"/> says: half of them
/// for what comes, half for what goes. Whoever would have more waits until some of his are free again, and nobody waits behind him: who has had the
/// fewest turns comes first, and no network takes more than half of what it finds. Where others have taken everything all the same, the longest of
/// what is still being sent makes room.
/// </summary>
/// <param name="mostAtWork">So many go on at a time until they begin to be sent; the others wait here, in a fair order.</param>
public sealed class Turns(int mostAtWork = int.MaxValue)
{
    private const string OfAccount = "account "; // no network is called so

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(0.5);

    private readonly Dictionary<string, Load> _loads = [];
    private readonly HashSet<Turn> _sent = [];
    private readonly LinkedList<Turn> _waiting = [];
    private int _atWork;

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
            if (account != 0) Join(turn, OfAccount + account.ToString(CultureInfo.InvariantCulture), Share.BytesOfAccount, Share.WaitingOfAccount);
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
            while (!turn.Granted.Task.IsCompleted)
            {
                await Task.WhenAny(turn.Granted.Task, Task.Delay(_patience, end)).ConfigureAwait(false);
                end.ThrowIfCancellationRequested();
                MakeRoomFor(turn);
            }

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
        while (_atWork < mostAtWork
            && _waiting.Where(MayGo).MinBy(static turn => (turn.Loads.ElementAtOrDefault(1)?.Served, turn.Loads[^1].Served)) is { } turn)
        {
            _waiting.Remove(turn);
            _atWork++;
            foreach (var load in turn.Loads)
            {
                load.Waiting--;
                load.Served++;
                load.Bytes += turn.Bytes;
            }

            turn.Granted.SetResult();
        }
    }

    private static bool MayGo(Turn turn)
    {
        var all = turn.Loads[0];
        return !turn.Loads.Exists(load =>
            load.Bytes > 0
                && (load.Bytes + turn.Bytes > load.MostBytes || (load.IsNetwork && load.Bytes + turn.Bytes > (all.MostBytes - all.Bytes + load.Bytes) / 2)));
    }

    /// <summary>Unless he has his own share already, and keeps only himself waiting.</summary>
    private void MakeRoomFor(Turn waiting)
    {
        lock (_loads)
        {
            if (waiting.Granted.Task.IsCompleted) return;
            var full = waiting.Loads.FindLast(load => load.Bytes + waiting.Bytes > load.MostBytes);
            if (full?.Caller.StartsWith(OfAccount, StringComparison.Ordinal) == false)
                _sent.Where(turn => turn.Loads.Contains(full)).MaxBy(static turn => turn.Bytes)?.HangUp!();
        }
    }

    private void Leave(Turn turn)
    {
        if (!_sent.Remove(turn) && turn.Granted.Task.IsCompleted && turn.Loads.Count > 0) _atWork--;
        foreach (var load in turn.Loads)
        {
            if (turn.Granted.Task.IsCompleted) load.Bytes -= turn.Bytes;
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
        internal TaskCompletionSource Granted { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        internal Action? HangUp { get; private set; }

        /// <summary>From now on it is up to the caller how long they stay.</summary>
        /// <param name="bytes">As many as there are, which is known by now.</param>
        /// <param name="hangUp">Ends it, when others wait for that.</param>
        public void Begin(long bytes, Action hangUp)
        {
            lock (_turns._loads)
            {
                foreach (var load in Loads) load.Bytes += bytes - Bytes;
                (Bytes, HangUp) = (bytes, hangUp);
                if (_turns._sent.Add(this)) _turns._atWork--;
                _turns.GoOn();
            }
        }

        public void Dispose()
        {
            lock (_turns._loads)
            {
                if (!Granted.Task.IsCompleted) _turns._waiting.Remove(this);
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
        public bool IsNetwork => caller != "" && !caller.StartsWith(OfAccount, StringComparison.Ordinal);
        public int Turns { get; set; }
        public int Waiting { get; set; }
        public long Bytes { get; set; }

        /// <summary>How many turns he has had since he last wanted none.</summary>
        public int Served { get; set; }
    }
}
