/// <summary>A trophy spot and the open zone it belongs to.</summary>
public readonly record struct ZoneKeystoneSocketPair(string zoneId, string socketId);
