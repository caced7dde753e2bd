using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

public partial class NeighborBoostManager
{
    /// <summary>Who could lend something, what, and from when on.</summary>
    private sealed class Friends
    {
        private const string TimesKey = "NB_FRIENDS";
        private const string BoostsKey = "NB_FRIENDS_SUPERS";

        private readonly Dictionary<string, FriendInfo> _data = [];
        private readonly Dictionary<string, string> _superData = [];

        /// <summary>Something has changed since the last save.</summary>
        public bool NeedsExport { get; set; }

        public int Count => _data.Count;

        public Friend? First => Sorted.Select(static info => info.FriendData).FirstOrDefault(static friend => friend != null);

        private IEnumerable<FriendInfo> Sorted => _data.Values.OrderBy(static info => info.EnableTimestamp);

        /// <summary>Who is known from the save only isn't there yet.</summary>
        public List<Friend> In(eFriendStatusType status)
        {
            var now = JXTime.CurrentUnix();
            return [.. Sorted.Where(info => info.FriendData != null && StatusOf(info, now) == status).Select(static info => info.FriendData!)];
        }

        public long GetCooldownRemaining(Friend friend) =>
            friend.PlayerID is { } id && _data.TryGetValue(id, out var info) ? info.Rest.Left(JXTime.CurrentUnix()) : 0;

        public string? GetLoot(Friend friend) => friend.PlayerID is { } id ? _superData.GetValueOrDefault(id) ?? Draw(id) : null;

        public void ConsumeFriend(Friend friend)
        {
            if (friend.PlayerID is not { } id) return;
            if (_data.TryGetValue(id, out var info)) info.EnableTimestamp = JXTime.CurrentUnix() + HoursToCooldownFriend;
            _superData.Remove(id);
            NeedsExport = true;
        }

        /// <summary>Who is no friend any more goes when he has rested: otherwise he could come back at once with something new.</summary>
        public void MergeFromSocialManager()
        {
            var now = JXTime.CurrentUnix();
            var present = SocialManager.AppUserFriends.Where(static friend => !string.IsNullOrWhiteSpace(friend.Value.FirstName)).ToDictionary();
            foreach (var (id, friend) in present)
            {
                if (!_data.TryGetValue(id, out var info)) _data[id] = info = new FriendInfo { EnableTimestamp = now };
                if (info.FriendData != friend) (info.FriendData, NeedsExport) = (friend, true);
                if (!_superData.ContainsKey(id)) Draw(id);
            }

            foreach (var id in _data.Keys.Union(_superData.Keys).Except(present.Keys).ToArray())
            {
                if (!SocialManager.GetFriends().ContainsKey(id) || _data.TryGetValue(id, out var info) && !info.Rest.IsOver(now)) continue;
                _data.Remove(id);
                _superData.Remove(id);
                NeedsExport = true;
            }
        }

        public BlobSaveDictionary Save()
        {
            var (times, boosts) = (new BlobSaveDictionary(), new BlobSaveDictionary());
            foreach (var (id, info) in _data) times.Add(id, info.EnableTimestamp);
            foreach (var (id, boost) in _superData) boosts.Add(id, boost);
            return new BlobSaveDictionary { { TimesKey, times }, { BoostsKey, boosts } };
        }

        public void Restore(JsonMap saved)
        {
            if (OrvaneUtil.GetDictionary(saved, BoostsKey) is { Count: > 0 } boosts)
            {
                _superData.Clear();
                foreach (var id in boosts.Keys)
                    if (OrvaneUtil.GetOrDefault(boosts, id, "") is { Length: > 0 } boost) _superData[id] = boost;
                    else Draw(id);
            }

            if (OrvaneUtil.GetDictionary(saved, TimesKey) is not { Count: > 0 } times) return;
            _data.Clear();
            foreach (var id in times.Keys)
                if (OrvaneUtil.GetNullableInt64(times, id) is { } time) _data[id] = new FriendInfo { EnableTimestamp = time };
            MergeFromSocialManager();
        }

        private static eFriendStatusType StatusOf(FriendInfo info, long now) => !info.Rest.IsOver(now) ? eFriendStatusType.eOnCooldown
            : now - info.FriendData!.LastOnline < DaysToLapse ? eFriendStatusType.eAvailable : eFriendStatusType.eLapsed;

        private string? Draw(string id)
        {
            if (GetNewLoot() is not { } boost) return null;
            NeedsExport = true;
            return _superData[id] = boost;
        }
    }

    private sealed class FriendInfo
    {
        /// <summary>From then on he lends something again.</summary>
        public long EnableTimestamp;

        public Rest Rest => new(EnableTimestamp, HoursToCooldownFriend);

        public Friend? FriendData;
    }
}
