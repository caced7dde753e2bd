using System.Collections;
using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.Track;

/// <content>Finding a squad, founding one, coming and going.</content>
public sealed partial class SquadsManager
{
    private const float SecondsToCreate = 15;

    private static readonly string[] _locales =
    [
        "ar_EG",
        "da_DK",
        "de_DE",
        "en_GB",
        "en_IN",
        "es_ES",
        "fi_FI",
        "fr_FR",
        "id_ID",
        "it_IT",
        "ja_JP",
        "ko_KR",
        "nb_NO",
        "nl_NL",
        "pl_PL",
        "pt_BR",
        "ru_RU",
        "sv_SE",
        "th_TH",
        "tr_TR", "zh_CN", "zh_TW", "en_US",
    ];

    /// <summary>Gold that is taken, but whose squad isn't there yet.</summary>
    private int _reservedFee;

    private bool _isCreating;

    /// <summary>Why no squad has taken him the last time he has asked one: a text.</summary>
    internal string Refusal { get; private set; } = "SS_Error_Again";

    /// <summary>He has it for coming into his first squad, and sees it there.</summary>
    public int GoldOfWelcome { get; set; }

    public static string[] GetGuildLocales() => [.. _locales];

    /// <summary>In which language a squad talks: the computer's, the game's, or English.</summary>
    public static string GetGuildServiceSupportedLocale() =>
        new[] { QLocManager.DeviceLocale.Replace('-', '_'), QLocManager.Instance.OrNull()?.Locale.Replace('-', '_') }.FirstOrDefault(
            static locale => _locales.Contains(locale))
            ?? "en_US";

    /// <summary>Open squads by a part of their name, the largest first; null when nobody can be asked.</summary>
    public static void SearchGuilds(Action<IReadOnlyList<GuildBlob?>?> callback, string searchQuery)
    {
        if (Guilds is not { } guilds) callback(null);
        else guilds.Search(
            searchQuery,
            JXProtoDatabase.GetSetting("squads_master_search_entries"),
            customFields: new Dictionary<string, string> { ["guild.inviteStatus"] = "OPEN", ["guild.attributes.active"] = "true" },
            sortFields: [new("members.memberCount", GuildFieldSort.Descending)])
            .ContinueWithCallback(answer => callback(answer is { IsSuccessful: true } ? answer.SuccessValue?.Guilds : null));
    }

    /// <summary>Squads that he could join now; null when nobody can be asked.</summary>
    public static void GetRecommendedGuilds(Action<IReadOnlyList<GuildBlob?>?> callback)
    {
        if (Guilds is not { } guilds) callback(null);
        else
            guilds.RecommendedGuilds(
                contextValues: new JsonMap { ["required_level"] = StatManager.GetMaxLevelReached(), ["locale"] = QLocManager.Instance.OrNull()?.Locale ?? "" })
                .ContinueWithCallback(answer => callback(answer is { IsSuccessful: true } ? answer.SuccessValue?.RecommendedGuilds : null));
    }

    /// <summary>Takes the fee, and gives it back when there is no squad for it. False when he hasn't got so much, or another one is being founded.</summary>
    public bool CreateGuild(string name, string description, int requiredLevel, int iconIndex)
    {
        var (gold, fee) = (GameProtoDatabase.GetHardCostCurrencyName(), GetCreateCost);
        if (_isCreating || InGuild || !IsOnline || Guilds is not { } guilds || InventoryHelper.Currency is not { } purse || purse.GetCount(gold) < fee)
            return false;
        _isCreating = true;
        JXGameManager.SaveTogether(() =>
        {
            _reservedFee = fee;
            if (fee > 0) purse.Remove(gold, fee, StatManager.econReasonField("squads", "create_squad", null, null, null));
        });
        var locale = GetGuildServiceSupportedLocale();
        var answer = guilds.GuildCreate(new GuildCreateParameters(Own, name)
        {
            Description = description, ProfanityLocales = [locale], Locale = locale, ExtendedAttributes = new JsonMap { ["requiredLevel"] = requiredLevel },
            Meta = new JsonMap
            {
                ["requiredLevel"] = requiredLevel, ["badge"] = iconIndex, ["currentUnlockedLevel"] = GameProgressManager.GetLastUnlockedLevelName(),
                ["weeklyScores"] = new JsonMap { [OwnId] = 0 },
            },
        });
        StartRoutine(Await(answer));
        return true;

        IEnumerator Await(Task<Orvane.Core.Util.Result<GuildId, GuildError>> founding)
        {
            for (var left = SecondsToCreate; !founding.IsCompleted && left > 0; left -= StageClock.Step) yield return null;
            _isCreating = false;
            var result = founding.IsCompletedSuccessfully ? founding.Result : null;
            if (result is { IsSuccessful: true, SuccessValue.Value: > 0 and var id })
            {
                SettleFee(true);
                Enter(id);
                Track(new QTrackGuildsCreateGuild { GuildInviteStatus = QTrackGuildsCreateGuild.EGuildInviteStatus.Open }, id, null);
                JXGameManager.SaveUserBlobImmediate(true);
                GetGuildBlobFull();
                OnSquadsGuildCreated.Tell(id, null);
                yield break;
            }

            if (result is { ErrorValue: not GuildError.Internal }) SettleFee(false);
            else _isResolved = false; // nobody knows: the publisher will say whether there is a squad, and the fee follows from that
            OnSquadsGuildCreated.Tell(-1, result?.ErrorInfo);
        }
    }

    /// <summary>Only its leader can. The answer is null when nobody can be asked.</summary>
    public void UpdateGuild(string description, int iconIndex, int requiredLevel, Action<Orvane.Core.Util.Result<GuildBlob?, GuildError>?> callback)
    {
        var (locale, before) = (GetGuildServiceSupportedLocale(), _guildBlob?.Attributes?.Description ?? "");
        if (!InGuild || Guilds is not { } guilds) callback(null);
        else guilds.GuildUpdate(new GuildId(_currGuildId), new GuildUpdateParameters
        {
            ProfanityLocales = [locale], Attributes = new GuildAttributesUpdateParameters { Description = description, Locale = locale },
            Meta = new JsonMap { ["requiredLevel"] = requiredLevel, ["badge"] = iconIndex },
            ExtendedAttributes = new JsonMap { ["requiredLevel"] = requiredLevel },
        }).ContinueWithCallback(answer =>
        {
            OnMetaUpdated(answer);
            if (answer is { IsSuccessful: true })
            {
                Track(new QTrackGuildsUpdateGuildMeta(), _currGuildId, SquadsMember);
                if (description != before)
                    Track(new QTrackGuildsUpdateGuildAttrib { AttributeName = "description", AttributeValue = description }, _currGuildId, SquadsMember);
                UpdateGlobalLeaderboard();
            }

            callback(answer);
        });
    }

    /// <summary>Says at once why he can't join; otherwise <paramref name="actionCB"/> hears whether he did.</summary>
    public JoinGuildError TryJoinGuild(GuildBlob guild, Action? preJoinCB, Action<bool> actionCB)
    {
        if (WhyNot(guild) is not JoinGuildError.NoError and var reason) return reason;
        if (InGuild) return JoinGuildError.SwitchSquadRequired;
        if (!IsOnline) return JoinGuildError.Offline;
        preJoinCB?.Invoke();
        JoinGuild(guild.GuildId.Value, actionCB, guild.Attributes?.MemberCount + 1);
        return JoinGuildError.NoError;
    }

    /// <param name="members">How many it has then, if somebody knows.</param>
    public void JoinGuild(long guildId, Action<bool> callback, int? members = null)
    {
        if (Guilds is not { } guilds)
        {
            callback(false);
            return;
        }

        Track(new QTrackGuildsRequestToJoin(), guildId, null);
        guilds.PlayerRequestGuild(Own, new GuildId(guildId)).ContinueWithCallback(answer =>
        {
            // Where its leader has to agree first, he isn't in it yet.
            var isIn = answer is { IsSuccessful: true, SuccessValue: not RequestJoinGuildResponseCode.RequestJoinClosedGuildCreated };
            if (!isIn)
            {
                Track(new QTrackGuildsDeclineRequest { TargetPlayer = Own.Value }, guildId, null);
                Report("[JoinGuild] [PlayerRequestGuild API] Returned failure", guildId, answer);
                Refusal = Explain(answer);
            }

            callback(OnAnswered(guildId, isIn, members));
        });
    }

    /// <summary>From his squad to another, in one step: when that can't take him he is still in his own.</summary>
    public void SwitchGuild(long guildId, Action<bool> callback) => ReadSquad(guildId, read =>
    {
        var target = read is { IsSuccessful: true } ? read.SuccessValue : null;
        var reason = target == null ? JoinGuildError.NoError : WhyNot(target);
        if (target == null || reason != JoinGuildError.NoError || Packages.ServicesCommon?.Client is not { } client)
        {
            Refusal = reason == JoinGuildError.NoError ? Explain(read) : Explain(reason);
            callback(false);
            return;
        }

        Track(new QTrackGuildsRequestToJoin(), guildId, null);
        GuildsUtil.ParseGuildResponse(client.RequestString(
            string.Create(CultureInfo.InvariantCulture, $"guilds/v3/app/{OrvaneConstants.AppId}/guild/{guildId}/members/player/{Own}/instead"),
            WebMethod.Put, "{}")).ContinueWithCallback(answer =>
        {
            Refusal = Explain(answer);
            callback(OnAnswered(guildId, answer is { IsSuccessful: true }, target.Attributes?.MemberCount + 1));
        });
    });

    /// <summary>What he reads; whatever isn't known may go another time.</summary>
    private static string Explain(Orvane.Core.Util.Result<GuildError>? answer) => answer?.ErrorValue switch
    {
        GuildError.GuildIsFull => Explain(JoinGuildError.SquadAlreadyFull),
        GuildError.GuildNotFound or GuildError.GuildIsInactive => "Squads_Gone",
        _ => "SS_Error_Again",
    };

    internal static string Explain(JoinGuildError reason) => reason == JoinGuildError.SquadAlreadyFull ? "SS_Error_12" : "SS_Error_13";

    private bool OnAnswered(long guildId, bool isIn, int? members)
    {
        if (!isIn)
        {
            _isResolved = false; // he may be in one of which this game doesn't know
            return false;
        }

        if (InGuild)
        {
            Track(new QTrackGuildsLeaveGuild { MemberCount = _guildBlob?.Attributes?.MemberCount - 1 }, _currGuildId, SquadsMember);
            Leave();
        }

        Enter(guildId);
        Track(new QTrackGuildsJoin { MemberCount = members }, guildId, null);
        JXGameManager.SaveUserBlobImmediate(true);
        PayForFirst();
        SendSystemMessageWithJoin("SS_ChatType5", "Joiner", PlayerName);
        GetGuildBlobFull();
        return true;
    }

    /// <summary>The publisher tells the others when he has gone, and what he has asked for is asked no more.</summary>
    public void LeaveGuild(Action<bool> callback) => RemoveFromGuild(_currGuildId, Own.Value, callback);

    /// <summary>Himself; or, if he leads it, somebody else.</summary>
    public void RemoveFromGuild(long guildId, long playerId, Action<bool> callback)
    {
        if (guildId < 1 || Guilds is not { } guilds)
        {
            callback(false);
            return;
        }

        var (self, members) = (SquadsMember, _guildBlob?.Attributes?.MemberCount - 1);
        guilds.MemberRemove(new GuildId(guildId), new Pid(playerId)).ContinueWithCallback(answer =>
        {
            var isGone = answer is { IsSuccessful: true };
            if (isGone)
                Track(
                    playerId == Own.Value
                        ? new QTrackGuildsLeaveGuild { MemberCount = members }
                        : new QTrackGuildsKickOut { MemberCount = members, TargetPlayer = playerId },
                    guildId, self);
            if (isGone && guildId == _currGuildId)
            {
                if (playerId == Own.Value) Leave();
                else GetGuildBlobFull();
            }

            callback(isGone);
        });
    }

    /// <summary>The leader asks somebody to leave, and the others hear of it.</summary>
    public void RemovePlayerFromSquad(long playerId, string playerName, Action<bool> callback) => RemoveFromGuild(_currGuildId, playerId, isGone =>
    {
        if (isGone) SendSystemMessage("SS_ChatType10", "LeaderName", PlayerName, "Squadmate", playerName);
        callback(isGone);
    });

    /// <summary>His squad shows what he is called now, his face, and how far he is.</summary>
    public void CheckAndUpdatePlayerMeta()
    {
        if (SquadsMember is not { } own || BlobSummaryManager.GetActivePlayer() is not { } player || Guilds is not { } guilds) return;
        var (name, picture, level) = (PlayerName, player.Picture, StatManager.GetMaxLevelReached());
        if ((own.Name, own.PictureUrl, own.Level) == (name, picture, level)) return;
        _told = (own.Name, own.PictureUrl, own.Level) = (name, picture, level);
        guilds.MemberMetaUpdate(new GuildId(_currGuildId), Own, new JsonMap { ["level"] = level, ["picUrl"] = picture, ["name"] = name })
            .ContinueWithCallback(answer =>
            {
                if (answer is not { IsSuccessful: true, SuccessValue: { } notes }) return;
                GuildPlayerBlob = notes;
                Track(new QTrackGuildsUpdatePlayerguildMeta(), _currGuildId, own);
            });
    }

    /// <summary>Whether it is full, or for players who are further. A squad that asks for no level is open to all.</summary>
    private static JoinGuildError WhyNot(GuildBlob guild)
    {
        var level = guild.Meta == null ? 0 : OrvaneUtil.GetOrDefault(guild.Meta, "requiredLevel", 0);
        return guild.Attributes?.MemberCount >= MAX_MEMBERS ? JoinGuildError.SquadAlreadyFull
            : level >= 1 && !HasWon(level) ? JoinGuildError.BelowRequiredLevel : JoinGuildError.NoError;
    }

    private void PayForFirst()
    {
        if (_joinRewardCollected || InventoryHelper.Currency is not { } purse) return;
        JXGameManager.SaveTogether(() =>
        {
            _joinRewardCollected = true;
            var level = GameProgressManager.GetLastUnlockedLevelName();
            GoldOfWelcome = GetJoinPayoutCoin;
            if (GoldOfWelcome > 0) purse.Add(
                GameProtoDatabase.GetHardCostCurrencyName(),
                GoldOfWelcome,
                StatManager.econReasonField("game_grant", "join_squad", "", level, $"{AttemptsOf(level)}", "1"));
        });
    }

    private void SettleFee(bool isFounded)
    {
        if (_reservedFee == 0) return;
        JXGameManager.SaveTogether(() =>
        {
            if (!isFounded)
                InventoryHelper.Currency?.Add(
                    GameProtoDatabase.GetHardCostCurrencyName(), _reservedFee, StatManager.econReasonField("squads", "create_squad_refund", null, null, null));
            _reservedFee = 0;
        });
    }
}
