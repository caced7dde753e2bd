namespace Orvane.Qkit.Services.Messaging;

/// <summary>Who brings notifications to a phone.</summary>
public enum PushNotificationPlatform
{
    Unknown = 0,
    Adm = 1,
    Apns = 2,
    ApnsSandbox = 3,
    Gcm = 4,
}
