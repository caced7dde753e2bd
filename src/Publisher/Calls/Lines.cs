using System.Globalization;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>
/// The lines over which players hear news without asking. News of a request go out when it has succeeded, to all computers on which a player is
/// signed in. Whoever isn't there misses them, and reads how things stand when he comes back.
/// </summary>
public sealed class Lines
{
    private const int SecondsOfSilence = 60;
    private const int SecondsToSignIn = 30;
    private const int SecondsBetweenLooks = 10;
    private const int MostSignIns = 50; // on one line: a game has one for each player who sits down at it
    private const string Prefix = "5 ";
    private const long Everybody = -1;

    private readonly Publisher _publisher;
    private readonly HashSet<Line> _lines = [];
    private readonly List<(long Player, string Text)> _waiting = [];

    internal Lines(Publisher publisher) => _publisher = publisher;

    /// <param name="send">Gets each line without its end, from any thread, and must not wait.</param>
    /// <param name="end">Called when the publisher hangs up.</param>
    public Line Open(Action<string> send, Action end)
    {
        var line = new Line(this, send, end) { LastWord = _publisher.Now };
        lock (_lines) _lines.Add(line);
        return line;
    }

    /// <summary>
    /// Hangs up where there hasn't been a word for a minute, and on whoever doesn't say who he is. Who hears news all the time has no reason to ask
    /// whether anybody is there; whether he still takes them, the host sees.
    /// </summary>
    public void DropSilent()
    {
        Line[] silent;
        lock (_lines)
            silent = [.. _lines.Where(line => line.LastWord + SecondsOfSilence < _publisher.Now || line.IsStranger(_publisher.Now - SecondsToSignIn))];
        foreach (var line in silent) line.End();
    }

    /// <summary>What a caretaker has changed beside this publisher, its players hear from it.</summary>
    public void TellNews() => _publisher.Do(0, call =>
    {
        foreach (var news in call.Database.Rows("SELECT player, text FROM news ORDER BY id", static row => (row.GetInt64(0), row.GetString(1))))
            _waiting.Add(news);
        return _waiting.Count == 0 ? 0 : call.Database.Run("DELETE FROM news");
    });

    internal void Publish(IEnumerable<long> players, string type, JsonMap message) => Publish(players, type, Json.Serialize(message)!);

    /// <param name="players">Null for all who listen.</param>
    /// <param name="message">What stands in it as a line's end would begin another line, so it is left out.</param>
    internal void Publish(IEnumerable<long>? players, string type, string message)
    {
        var text = $"ipub type:{type.ReplaceLineEndings("").Replace(' ', '_')} msg:{message.ReplaceLineEndings(" ")}";
        foreach (var player in players ?? [Everybody]) _waiting.Add((player, text));
    }

    /// <summary>How much there is to tell.</summary>
    internal int Waiting => _waiting.Count;

    /// <summary>What came after that didn't happen.</summary>
    internal void Forget(int waiting) => _waiting.RemoveRange(waiting, _waiting.Count - waiting);

    /// <param name="isTrue">False when what they tell was undone.</param>
    internal void SendWaiting(bool isTrue)
    {
        if (_waiting.Count == 0) return;
        if (isTrue && _publisher.IsGuest)
        {
            foreach (var (player, text) in _waiting) _publisher.Database.Run("INSERT INTO news (player, text) VALUES ($0, $1)", player, text);
        }
        else if (isTrue)
        {
            lock (_lines)
            {
                foreach (var (player, text) in _waiting)
                {
                    foreach (var line in _lines) line.SendTo(player, text);
                }
            }
        }
        _waiting.Clear();
    }

    /// <summary>One computer that listens.</summary>
    public sealed class Line(Lines lines, Action<string> send, Action end)
    {
        private readonly long _since = lines._publisher.Now;
        private long _player;
        private long _looked;
        private int _signIns;

        internal long LastWord { get; set; }

        /// <summary>Whoever was here by then and hasn't said who he is.</summary>
        internal bool IsStranger(long then) => _player == 0 && _since < then;

        /// <summary>Something that came from the other side; its end may still be on it.</summary>
        public void Receive(string text)
        {
            LastWord = lines._publisher.Now;
            text = text.TrimEnd('\r', '\n');
            if (text == Prefix + "ping")
            {
                send("pong");
                if (_player == 0 || LastWord - _looked is >= 0 and < SecondsBetweenLooks) return;
                _looked = LastWord;
                lines._publisher.Accompany(_player);
            }
            else if (!text.StartsWith(Prefix + "session ", StringComparison.Ordinal)) return;
            else if (++_signIns <= MostSignIns) SignIn(text);
            else End();
        }

        /// <summary>The other side has hung up.</summary>
        public void Close()
        {
            lock (lines._lines) lines._lines.Remove(this);
        }

        internal void SendTo(long player, string text)
        {
            if (_player != player && (player != Everybody || _player == 0)) return;
            LastWord = lines._publisher.Now;
            send(text);
        }

        internal void End()
        {
            Close();
            end();
        }

        private void SignIn(string text)
        {
            var token = text.Split(' ').FirstOrDefault(static field => field.StartsWith("access_token:", StringComparison.Ordinal))?.Split('|');
            var player = token is ["access_token:nat", _, _, var secret] ? lines._publisher.FindPlayer(secret) : 0;
            Line[] surplus;
            lock (lines._lines)
            {
                _player = player;
                surplus = player == 0
                    ? []
                    : [.. lines._lines.Where(line => line._player == player && line != this)
                        .OrderByDescending(static line => line._since)
                        .Skip(Share.LinesOfPlayer - 1)];
            }

            foreach (var line in surplus) line.End();
            send(player != 0
                ? string.Create(CultureInfo.InvariantCulture, $"session gid:{token![2]} uid:{player}")
                : "isys close:0 error:{\"cmd\":\"session\",\"errorCode\":1100,\"errorMessage\":\"The token doesn't hold.\",\"payload\":\"\"}");
        }
    }
}
