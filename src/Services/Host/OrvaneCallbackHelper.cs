using System.Globalization;
using Orvane.Core.JsonUtil;

/// <summary>Who waits for an answer that comes as a JSON text. What can't be read, or isn't expected, is passed over.</summary>
public static class OrvaneCallbackHelper
{
    private static Dictionary<string, Action<object?, string?>> callbackDictionary = [];
    private static int id = 1;

    public static string AddCallbackObjectToCallbackDictionary(Action<object?, string?> callback)
    {
        var key = id++.ToString(CultureInfo.InvariantCulture);
        callbackDictionary[key] = callback;
        return key;
    }

    public static void HandleCallbacks(string dataJson)
    {
        if (Json.Deserialize(dataJson) is not JsonMap answer || OrvaneUtil.GetOrDefault(answer, "callbackKey", null) is not { } key || !callbackDictionary.Remove(key, out var callback)) return;
        if (answer.TryGetValue("response", out var response)) callback(response, null);
        else if (answer.TryGetValue("responseError", out var error)) callback(null, Json.Serialize(error));
    }
}
