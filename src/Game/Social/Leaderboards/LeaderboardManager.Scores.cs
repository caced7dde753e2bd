/*
 * Exchanges scores with the publisher's boards. Levels whose best score is still to be told wait
 * in _lbUpdateLevels, which is filled by UpdateLeaderboardLevel or, if no list was ever saved, by
 * QueueAll. A single routine sends them one by one, and TellNowAndThen starts it again for
 * whatever is left. In the other direction, getScoreForLevel asks for the scores of friends, and
 * TakeOver merges them into _leaderboards. Sending pauses while such a question is open.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>The publisher keeps a board for each level: the player's best scores go there, those of his friends come from there.</summary>
public partial class LeaderboardManager
{
    /// <summary>
    /// The level's name follows it, as in "perm---12". Sending and asking have to use the same
    /// prefix to meet on one board.
    /// </summary>
    private const string Board = "perm---";
    private const float SecondsBetweenLooks = 10;

    private readonly List<string> _lbUpdateLevels = [];

    /// <summary>None of the player's scores has ever been told.</summary>
    private bool _isAllToBeTold = true;

    /// <summary>
    /// Set while the sending routine runs, so that UpdateLeaderboardData doesn't start a second
    /// one.
    /// </summary>
    private bool _settingLBFromLocal;
    /// <summary>
    /// Questions without an answer yet; sending waits until there are none.
    /// </summary>
    private int _questions;

    /// <summary>Its best score is to be told.</summary>
    public void UpdateLeaderboardLevel(string levelName)
    {
        // Only the name is queued. The score is read when its turn comes, so a better one made
        // while it waits is the one sent.
        if (!_lbUpdateLevels.Contains(levelName)) _lbUpdateLevels.Add(levelName);
        UpdateLeaderboardData();
    }

    public void UpdateLeaderboardData()
    {
        // Without a login the queue is kept, and a later look sends it.
        if (_settingLBFromLocal || !SocialManager.IsFacebookAuthenticated) return;
        if (_isAllToBeTold) QueueAll();
        if (_lbUpdateLevels.Count > 0) StartRoutine(setLeaderboardDataFromLocal());
    }

    /// <summary>Asks how well the friends did. Either way the answer is the whole list, ranked; after a failure without what is new.</summary>
    public void getScoreForLevel(string lbID, Action<List<LeaderboardPosition>>? callback, Action<List<LeaderboardPosition>>? failureCallback)
    {
        if (_appFriends.Count == 0)
        {
            callback?.Invoke(GetLeadeboardPos(lbID, true)); // there is nobody to ask for
            return;
        }

        // ListOf also creates the empty list of a level that has none yet, and TakeOver counts on
        // finding it.
        if (!Packages.IsOnline || Packages.Leaderboard?.Leaderboard is not { } boards || ListOf(lbID) == null)
        {
            failureCallback?.Invoke(GetLeadeboardPos(lbID, true));
            return;
        }

        _questions++;
        Pid[] players = [.. _appFriends.Select(static friend => new Pid(friend.PlayerID!)), new Pid(BlobSummaryManager.PlayerID)];
        boards.GetScoresFromList(players, new LeaderboardId(Board + lbID), false, false, null).Callback(ended =>
        {
            // Counted down before anything can return, and after failures too, or sending would
            // wait forever.
            _questions--;
            // Once the manager is gone, neither callback is called.
            if (!this.Exists()) return;
            var isAnswered = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
            if (isAnswered) TakeOver(lbID, ended.Result.Entries);
            (isAnswered ? callback : failureCallback)?.Invoke(GetLeadeboardPos(lbID, true));
        });
    }

    /// <summary>Whoever isn't in the answer stays as he was.</summary>
    private void TakeOver(string level, List<GetScoresFromListResult.Entry> entries)
    {
        var list = ListOf(level)!;
        foreach (var entry in entries)
        {
            var id = entry.PlayerId.ToString();
            // Known entries are replaced where they stand; new ones are added only with a score
            // above 0. Whoever is neither the player nor a current friend is skipped.
            var known = list.FindIndex(position => position.Playerid == id);
            LeaderboardPosition position;
            // The last one may still be on its way.
            if (id == BlobSummaryManager.PlayerID) position = Own(Math.Max(entry.Score, GameProgressManager.Instance.OrNull()?.GetLevelHighScore(level) ?? 0));
            else if (_appFriends.Find(friend => friend.PlayerID == id) is { } friend)
                position = new(0, friend.FirstName!, friend.Picture, false, entry.Score, id!, friend.StickerPicture, false);
            else continue;
            if (known >= 0) list[known] = position;
            else if (position.Score > 0) list.Add(position);
        }

        // Rank returns copies, so its result has to be stored. The time is noted only here, after
        // a good answer, so a failure doesn't make the data look fresh.
        _leaderboards[level] = Rank(list);
        _leaderboardFetchTimestamp[level] = JXTime.CurrentUnix();
    }

    private IEnumerator TellNowAndThen()
    {
        yield return Wait.Seconds(.5f);
        while (true)
        {
            UpdateLeaderboardData();
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    private void QueueAll()
    {
        // Until the game has loaded, the flag stays set and the next look tries again. Once it is
        // cleared, GetBlobDataToSave starts to save the queue.
        if (!JXBootstrap.LoadComplete || DevLoadingManager.getRegions() is not { } regions || GameProgressManager.Instance.OrNull() is not { } progress) return;
        _isAllToBeTold = false;
        foreach (var level in regions.SelectMany(static region => region.levels ?? []))
            if (level.name is { } name && progress.GetLevelHighScore(name) > 0 && !_lbUpdateLevels.Contains(name)) _lbUpdateLevels.Add(name);
    }

    /// <summary>One after the other. What the publisher doesn't take waits for the next time.</summary>
    private IEnumerator setLeaderboardDataFromLocal()
    {
        _settingLBFromLocal = true;
        try
        {
            float pause = JXProtoDatabase.GetSetting("leaderboard_write_delay");
            var index = 0;
            // A refused level is stepped over, while a taken one is removed and the next slides
            // into its place. From A, B, C with A refused, index 1 meets B, then C, and A is left
            // for the next run. The attempts end the run even if levels keep being added.
            for (var attempts = 2 * _lbUpdateLevels.Count; attempts > 0 && index < _lbUpdateLevels.Count; attempts--)
            {
                while (_questions > 0 || !Packages.IsOnline) yield return null;
                if (index >= _lbUpdateLevels.Count) break; // another game has been loaded meanwhile
                var level = _lbUpdateLevels[index];
                // Null until the answer is there; submitScore may also give it at once.
                bool? isTaken = null;
                submitScore(level, GameProgressManager.Instance.OrNull()?.GetLevelHighScore(level) ?? 0, answer => isTaken = answer);
                while (isTaken == null) yield return null;
                if (isTaken != true) index++;
                else if (_lbUpdateLevels.Remove(level)) JXGameManager.RequestSaveUserBlob();
                // Even without a pause, one frame passes between two levels.
                yield return pause > 0 ? Wait.Seconds(pause) : null;
            }
        }
        finally
        {
            // Runs also when a step throws; otherwise nothing would be sent any more.
            _settingLBFromLocal = false;
        }
    }

    private static void submitScore(string lbName, long score, Action<bool> callback)
    {
        // There is nothing to tell, and true takes the level out of the queue.
        if (score < 1 || lbName == "") callback(true);
        else if (!Packages.IsOnline || Packages.Leaderboard?.Leaderboard is not { } boards) callback(false);
        else
            boards.SetScore(new LeaderboardId(Board + lbName), score, null, encodeExtraField(SocialManager.PlayerName, BlobSummaryManager.PlayerID))
                .Callback(ended => callback(ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }));
    }

    /// <summary>
    /// JSON as UTF-8 in Base64. A missing name is left out, and what submitScore passes for "fbId"
    /// is the PlayerID.
    /// </summary>
    private static string encodeExtraField(string? name, string fbId)
    {
        var extra = new JsonMap();
        if (name != null) extra["name"] = name;
        extra["fbId"] = fbId;
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Serialize(extra)!));
    }
}
