namespace Orvane.Qkit.Net;

/// <summary>How a request asks. The verb that is sent is the name in capitals.</summary>
public enum WebMethod
{
    Get = 0,
    Post = 1,
    Put = 2,
    Delete = 3,
    Patch = 4,
}
