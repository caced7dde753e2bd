namespace Orvane.Ads.Engine;

/// <summary>
/// The advertiser's own side: things that it makes, and what can be asked of them. What happens there comes back as messages to
/// <see cref="NativeMessageReceiver"/>.
/// </summary>
public interface IAdPlatform
{
    object? CallStatic(string className, string method, params object?[] arguments);
    object? Construct(string className, params object?[] arguments);
    object? Call(object target, string method, params object?[] arguments);
}
