using MarzelMatch.Data;
using Orvane.Publishing;

namespace ContentBuilder.Data;

/// <summary>
/// Looks whether the calendar says of an event for squads how much there is to do, as its own records do: whoever plays at a server can only begin
/// what its calendar knows. And whether a wheel at the fair is whole: what it lacks would count as 0, and nobody would notice.
/// </summary>
internal sealed class EventChecker(IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines, IEnumerable<string> calendar)
{
    /// <summary>On a full wheel, beside the biggest.</summary>
    private const int Prizes = 9;

    public void Check()
    {
        CheckSquads();
        foreach (var turns in records.Values.OfType<SpinTheWheel_SpinData>())
        {
            if (turns.costsToSpin is not { Length: Prizes + 1 } costs || Array.Exists(costs, static cost => cost < 0))
                lines[turns.id].Report($"costsToSpin must say what each of {Prizes + 1} turns costs");
            if (turns.costScalingFactorPercent <= 0) lines[turns.id].Report("costScalingFactorPercent must be more than 0");
        }

        foreach (var wheel in records.Values.OfType<SpinTheWheel_RewardData>())
            if (FindFault(wheel.tiers ?? []) is { } fault) lines[wheel.id].Report(fault);
    }

    private static string? FindFault(RewardTierInfo[] tiers) =>
        tiers.Length != 4 ? "it needs four tiers: the biggest prize, and what is worth little, more, and much"
            : tiers[0].rewardInfos is not { Length: 1 } ? "the first of its tiers is the biggest prize: that must be one"
            : Array.Exists(tiers, static tier => (tier.rewardInfos?.Length ?? 0) < tier.selectionCount)
                ? "a tier can't have more on the wheel than it has rewards"
            : Array.Exists(tiers, static tier => tier.dropRates is not { Length: Prizes }) ? $"each tier needs dropRates for {Prizes} turns"
            : tiers.Skip(1).Sum(static tier => tier.selectionCount) is var all and not Prizes
                ? $"its tiers put {all} prizes beside the biggest: {Prizes} are due"
            : null;

    private void CheckSquads()
    {
        var plans = EventPlan.ReadTargets(calendar).ToList();
        var sizes = records.Values.OfType<ProtoRorevUverBucketedData>()
            .Select(static sizes => (sizes.bucketedData ?? []).Select(static size => (long)size.gummy_hp).ToArray())
            .ToList();
        foreach (var together in records.Values.OfType<ProtoEventInstance>()
            .Where(one => records.GetValueOrDefault(one.scoreDataId ?? "") is RorevUver_ScoreData))
        {
            var targets = plans.Find(plan => plan.Name == together.id).Targets ?? [];
            if (sizes.Count > 0 && !sizes.Exists(targets.SequenceEqual))
                lines[together.id].Report($"its line in company/events.txt must say | target = {string.Join(' ', sizes[0])}");
        }
    }
}
