/*
 * Keeps one period of a board and carries it to and from the saved data. A period that is newly
 * started is open and has no members; SetFinalScores closes it with the last list, and Reopen
 * empties it to run again. GetBlobDataToSave writes the short keys that the constructor for saved
 * data reads, so the two have to change together. The final numbers are held apart from Members,
 * since the settings may leave some or all members out of the save.
 */
using Orvane.Qkit.Services.LeaderboardV2;

public sealed partial class LeaderboardHistory
{
    /// <summary>One period: who takes part while it runs, or how it has ended.</summary>
    public sealed class PeriodData
    {
        private const int Absent = -1;

        public PeriodData(long startTime, string templateId, string tier, string templateModifier) =>
            (StartTime, TemplateId, Tier, TemplateModifier) = (startTime, templateId, tier, templateModifier);

        public PeriodData(JsonMap saved)
        {
            StartTime = OrvaneUtil.GetOrDefault(saved, "st", 0L);
            TemplateId = OrvaneUtil.GetOrDefault(saved, "ti", "")!;
            TemplateModifier = OrvaneUtil.GetOrDefault(saved, "tm", "")!;
            Tier = OrvaneUtil.GetOrDefault(saved, "tt", "")!;
            // Without this key the period counts as still running, and the final numbers keep
            // their defaults.
            Final = OrvaneUtil.GetOrDefault(saved, "fi", false);
            if (Final)
            {
                FinalNumMembers = OrvaneUtil.GetOrDefault(saved, "nm", 0);
                // The cast makes this a long like FinalScore; Absent itself is an int.
                FinalScore = OrvaneUtil.GetOrDefault(saved, "fs", (long)Absent);
                FinalRank = OrvaneUtil.GetOrDefault(saved, "fr", Absent);
            }

            // GetBlobDataToSave leaves "ml" out when neither kind of member is to be saved; the
            // list is empty then.
            Members = [.. (OrvaneUtil.GetList<JsonMap>(saved, "ml") ?? []).Select(static member => new BaseLeaderboardMember(member))];
            Members.SortAndUpdateRanks();
        }

        /// <summary>It is known by that.</summary>
        public long StartTime { get; }

        public string TemplateId { get; }

        /// <summary>Which of several boards of that name it was.</summary>
        public string TemplateModifier { get; }

        public string Tier { get; }
        public List<BaseLeaderboardMember> Members { get; private set; } = [];

        /// <summary>The publisher has said how it ended.</summary>
        public bool Final { get; private set; }

        public int FinalNumMembers { get; private set; }

        /// <summary>-1 for whoever took no part.</summary>
        public long FinalScore { get; private set; } = Absent;

        /// <inheritdoc cref="FinalScore"/>
        public int FinalRank { get; private set; } = Absent;

        public LeaderboardId LeaderboardId => new(GetFullTemplateName());

        /// <summary>
        /// Three dashes join the two: "cup" and "b" give "cup---b", while "cup" without a modifier
        /// stays "cup".
        /// </summary>
        public string GetFullTemplateName() => TemplateModifier == "" ? TemplateId : $"{TemplateId}---{TemplateModifier}";

        /// <param name="ownId">The player, or his squad.</param>
        public void SetFinalScores(List<BaseLeaderboardMember> members, string? ownId)
        {
            Members = members;
            // Works on the caller's own list, which is kept without a copy, and has to come before
            // the own rank is read below. If ownId isn't among three members, the period ends with
            // 3, -1 and -1.
            members.SortAndUpdateRanks();
            var own = members.Find(member => member.PlayerId == ownId);
            (Final, FinalNumMembers, FinalScore, FinalRank) = (true, members.Count, own?.Score ?? Absent, own?.Rank ?? Absent);
        }

        /// <summary>
        /// The final numbers stay as they were, so they count only while Final is true.
        /// </summary>
        public void Reopen() => (Members, Final) = ([], false);

        public BlobSaveDictionary GetBlobDataToSave(ProtoLeaderboardHistorySettings settings)
        {
            var saved = new BlobSaveDictionary { { "st", StartTime }, { "ti", TemplateId }, { "tm", TemplateModifier }, { "tt", Tier }, { "fi", Final } };
            if (Final)
            {
                saved.Add("nm", FinalNumMembers);
                saved.Add("fs", FinalScore);
                saved.Add("fr", FinalRank);
            }

            if (!settings.savePlayerInfo && !settings.saveMemberInfo) return saved;
            // The player's own entry goes by savePlayerInfo, everybody else's by saveMemberInfo.
            var own = JXGameManager.GetPlayerId()?.ToString() ?? "";
            var members = new BlobSaveList();
            foreach (var member in Members)
                if (member.PlayerId == own ? settings.savePlayerInfo : settings.saveMemberInfo) members.Add(member.GetBlobDataToSave());
            saved.Add("ml", members);
            return saved;
        }
    }
}
