using System.Collections.Concurrent;

namespace Orvane.Ads.Engine;

/// <summary>What a player has earned by watching a clip to its end. The advertiser's side says whether it holds, and is told when it was paid.</summary>
public sealed class Credit
{
    public const string E_W2E_EXCEEDED_LIMIT_FOR_TIME_PERIOD = "40961";
    public const string E_W2E_INVALID_SIGNATURE = "40962";
    public const string E_W2E_EXPIRED_CLAIM = "40963";
    public const string E_W2E_REWARD_CLAIMED = "40964";

    private const string NATIVE_JSON_KEY_IMPRESSION_ID = "impressionId";
    private const string NATIVE_JSON_KEY_REWARD = "reward";

    private static ConcurrentDictionary<string, Credit> ProcessingCredits = new();

    private Action<Reward?>? ValidationSuccess;
    private Action<string?, string?>? ValidationFailure;

    public static event Action<Credit>? CreditAvailable;

    public string? ImpressionId { get; private init; }
    public string? ProviderPayload { get; private init; }
    public string? ProviderPayloadSignature { get; private init; }
    public string? RewardClaim { get; private init; }
    public string? RewardClaimSignature { get; private init; }
    public string? SlotName { get; private init; }
    public string? SurfaceName { get; private init; }

    public static Credit? CreateFromJSON(string jsonString) => Json.Deserialize(jsonString) is not JsonMap map ? null : new()
    {
        ImpressionId = Text(map, NATIVE_JSON_KEY_IMPRESSION_ID),
        ProviderPayload = Text(map, "providerPayload"),
        ProviderPayloadSignature = Text(map, "providerPayloadSignature"),
        RewardClaim = Text(map, "rewardClaim"),
        RewardClaimSignature = Text(map, "rewardClaimSignature"),
        SlotName = Text(map, "slotName"),
        SurfaceName = Text(map, "surfaceName"),
    };

    /// <summary>Nothing can change that answer: without a word that the credit is done with, it would come again.</summary>
    public static bool IsFinal(string? errorCode) =>
        errorCode is E_W2E_EXCEEDED_LIMIT_FOR_TIME_PERIOD or E_W2E_INVALID_SIGNATURE or E_W2E_EXPIRED_CLAIM or E_W2E_REWARD_CLAIMED;

    /// <summary>One of both is called when the answer comes, however late; what holds may still name no reward. A credit without a name gets none.</summary>
    public void Validate(Action<Reward?> validationSuccess, Action<string?, string?> validationFailure)
    {
        if (string.IsNullOrEmpty(ImpressionId)) return;
        ProcessingCredits[ImpressionId] = this;
        ValidationSuccess += validationSuccess;
        ValidationFailure += validationFailure;
        NativeInterface.ValidateCredit(ImpressionId);
    }

    public void NotifyGranted() => NativeInterface.NotifyCreditGranted(ImpressionId);

    internal static void OnCreditAvailable(string message)
    {
        if (CreateFromJSON(message) is { } credit) CreditAvailable.Tell(credit);
    }

    internal static void OnValidationSuccess(string message)
    {
        if (Find(message, out var answer) is not { ValidationSuccess: { } told } credit) return;
        credit.ValidationSuccess = null;
        told(answer.GetValueOrDefault(NATIVE_JSON_KEY_REWARD) is JsonMap reward
            ? new(Text(reward, "type"), Text(reward, "value"), Text(reward, "validity"), Text(reward, "validitySignature"))
            : null);
    }

    internal static void OnValidationFailure(string message)
    {
        if (Find(message, out var answer) is not { } credit) return;
        var told = credit.ValidationFailure;
        credit.ValidationFailure = null;
        ProcessingCredits.TryRemove(credit.ImpressionId!, out _);
        told?.Invoke(Text(answer, "errorCode"), Text(answer, "errorMsg"));
    }

    private static Credit? Find(string message, out JsonMap answer)
    {
        answer = Json.Deserialize(message) as JsonMap ?? [];
        return ProcessingCredits.GetValueOrDefault(Text(answer, NATIVE_JSON_KEY_IMPRESSION_ID) ?? "");
    }

    private static string? Text(JsonMap map, string key) => map.GetValueOrDefault(key) as string;
}

/// <summary>What the advertiser's side says the credit is worth. The game pays by its own rules.</summary>
public sealed record Reward(string? type, string? value, string? validity, string? validitySignature);
