using System.Collections;
using Orvane.Qkit.Services.Conversation;
using static SquadsManager;

/// <summary>Requests of his mates that the player answers. Each goes from here when the mate has what he was promised, perhaps in another game.</summary>
public sealed class SquadPromises(SquadsManager squads)
{
    private const int TriesToSend = 5;
    private const float SecondsBetweenTries = 10;

    private readonly HashSet<long> _open = [];

    /// <summary>Those of them for which he hasn't had his crowns.</summary>
    private readonly HashSet<long> _uncounted = [];

    public void Save(BlobSaveDictionary notes)
    {
        var (open, uncounted) = (new BlobSaveList(), new BlobSaveList());
        foreach (var request in _open) open.Add(request);
        foreach (var request in _uncounted) uncounted.Add(request);
        notes.Add("promised", open);
        notes.Add("uncounted", uncounted);
    }

    public void Restore(JsonMap notes)
    {
        Forget();
        _open.UnionWith(OrvaneUtil.GetList<long>(notes, "promised") ?? []);
        _uncounted.UnionWith(OrvaneUtil.GetList<long>(notes, "uncounted") ?? []);
    }

    public void Forget()
    {
        _open.Clear();
        _uncounted.Clear();
    }

    public void Make(long request)
    {
        _open.Add(request);
        _uncounted.Add(request);
        JXGameManager.SaveUserBlobImmediate(true); // this game may end before the answer comes
    }

    /// <summary>Others were faster, or the request is gone.</summary>
    public void Drop(long request)
    {
        _open.Remove(request);
        _uncounted.Remove(request);
    }

    /// <summary>The last game ended before it had heard that he is a helper, or before the gift was sent. Whoever gets it twice takes it once.</summary>
    public void KeepAll()
    {
        foreach (var id in _open.ToArray())
        {
            if (squads.CacheMessages.Find(message => message.MessageId == id) is { } request && HasHelped(request)) Keep(request);
            else Drop(id);
        }
    }

    public void Keep(Message request)
    {
        if (_uncounted.Remove(request.MessageId))
        {
            JXGameManager.SaveUserBlobImmediate(true); // first: the publisher would count them twice
            squads.SendTicker("Ticker_Help_Text", PlayerName, GetCrownPointsForHelp(true), GetPlayerName(request));
            squads.IncrementScore(CrownPointsData.ScoreType.Help, true);
        }

        squads.StartRoutine(Send(request));
    }

    /// <summary>He stands among the helpers already: what doesn't arrive at once is sent again.</summary>
    private IEnumerator Send(Message request)
    {
        var (player, gift) = (GetRequester(request), IsShardsRequestValid(request) ? InboxItemType.SendShardsToGameFriend : InboxItemType.SendLifeToGameFriend);
        for (var tries = 0; tries < TriesToSend && FriendAppendBlobManager.Instance.OrNull() is { } gifts; tries++)
        {
            var sent = gifts.AddInboxItemForFriend(player, gift);
            yield return Wait.For(sent);
            if (sent is { IsCompletedSuccessfully: true, Result: true })
            {
                _open.Remove(request.MessageId);
                JXGameManager.RequestSaveUserBlob();
                yield break;
            }

            yield return Wait.Seconds(SecondsBetweenTries);
        }
    }
}
