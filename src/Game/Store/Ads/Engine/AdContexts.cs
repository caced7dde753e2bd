/*
 * Wraps the native objects that describe the player, the Lumbra setup and the Vario attributes,
 * and joins them into the one context that AdsRunner.Start takes. Each wrapper creates its native
 * object on construction and keeps the handle; later calls pass that handle on with the new value.
 * No value is kept on this side, so the user properties can be set but not read back.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>Who is playing. Whatever is set goes to the advertiser's side at once.</summary>
public class UserContext
{
    public string? AppNetworkUserId { set => SetAppNetworkUserId(Handle, value); }
    public string? PlayerId { set => SetPlayerId(Handle, value); }
    public string? QLiveId { set => SetQLiveId(Handle, value); }
    public string? QLiveToken { set => SetQLiveToken(Handle, value); }
    public string? FacebookId { set => SetFacebookId(Handle, value); }
    public string? FacebookToken { set => SetFacebookToken(Handle, value); }
    public string? PelkId { set => SetPelkId(Handle, value); }
    public string? PelkToken { set => SetPelkToken(Handle, value); }

    internal NativeHandle Handle { get; } = CreateUserContext();

    public void UserAuthInfo(string? SnId, string? SnQid, string? SnAuthToken) => SetUserAuthInfo(Handle, SnId, SnQid, SnAuthToken);
    /// <summary>
    /// The class name is needed here: inside UserContext the bare name finds this method first, and
    /// the call with a handle would not compile.
    /// </summary>
    public void AddCustomTargetingParameter(TargetingParameter parameter) => NativeInterface.AddCustomTargetingParameter(Handle, parameter);
    public void RemoveCustomTargetingParameter(string key) => NativeInterface.RemoveCustomTargetingParameter(Handle, key);
    public void RemoveAllCustomTargetingParameters() => NativeInterface.RemoveAllCustomTargetingParameters(Handle);
}

public readonly record struct TargetingParameter(string key, string value);

/// <summary>Where advertisements are bought and sold.</summary>
public sealed class LumbraContext(string? appBundle, string? config)
{
    /// <summary>
    /// Both values are handed over only on construction, so a changed configuration needs a new
    /// LumbraContext.
    /// </summary>
    internal NativeHandle Handle { get; } = CreateLumbraContext(appBundle, config);
}

/// <summary>What is tried out with the player.</summary>
public sealed class VarioContext
{
    internal NativeHandle Handle { get; } = CreateVarioContext();

    public void AddAttribute(string key, string? value) => AddAttributeVarioContext(Handle, key, value);
    public void RemoveAttribute(string key) => RemoveAttributeVarioContext(Handle, key);
    public bool KeyExists(string key) => KeyExistsVarioContext(Handle, key);
}

/// <summary>All of them together.</summary>
public sealed class QadeContext
{
    public QadeContext(UserContext? userContext = null, LumbraContext? lumbraContext = null, VarioContext? varioContext = null)
    {
        (UserContext, LumbraContext, VarioContext) = (userContext ?? new UserContext(), lumbraContext, varioContext);
        // Passes the property, not the parameter, so that a user context created as the fallback
        // reaches the native side too. The other two may be null.
        Handle = CreateQadeContext(UserContext, lumbraContext, varioContext);
    }

    public UserContext UserContext { get; }
    public LumbraContext? LumbraContext { get; }
    public VarioContext? VarioContext { get; }
    internal NativeHandle Handle { get; }
}
