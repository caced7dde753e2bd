public partial class SocketManager
{
    private Dictionary<string, ProtoSocket> _socketData = [];
    private readonly Dictionary<string, List<ProtoSocket>> _socketStages = [];

    public Dictionary<string, ProtoSocket> SocketData => _socketData;

    public ProtoSocket? GetSocketData(string? socketId) => string.IsNullOrEmpty(socketId) ? null : _socketData.GetValueOrDefault(socketId);

    /// <summary>Where a spot stands that no plan of a room has, in the world.</summary>
    public Vector3 GetLocPositionForSocket(string? socketId) =>
        GetSocketData(socketId) is { } socket ? new(socket.deltaX, socket.deltaY, socket.deltaZ) : default;

    /// <summary>Furnished, and with <paramref name="skipGroup"/> that is enough even while the rest of its group is not.</summary>
    public bool IsSocketActive(string? socketId, bool skipGroup = false) => GetSocketData(socketId)?.CheckActive(skipGroup) ?? false;

    public bool IsSocketInGroup(string? socketId) => GetSocketData(socketId) is { } socket && (socket.IsGroupDependant || socket.IsGroupMember);

    public bool IsSocketGroupFilled(string? socketId)
    {
        if (GetSocketData(socketId) is not { } socket) return false;
        return socket is { IsGroupDependant: false, MemberSocketGroupDependentList: { } dependents }
            ? dependents.Any(static dependent => dependent.CheckActive(false))
            : socket.CheckActive(false);
    }

    /// <summary>The steps of a spot that is furnished little by little.</summary>
    public List<ProtoSocket> GetStages(string? stageKey) => string.IsNullOrEmpty(stageKey) ? [] : _socketStages.GetValueOrDefault(stageKey) ?? [];

    public int NumStages(ProtoSocket? socket) => NumStages(socket?.stageKey);

    public int NumStages(string? stageKey) => GetStages(stageKey) is { Count: > 0 } stages ? stages.Count : 1;

    public int NumStagesComplete(ProtoSocket? socket, bool exludeDelayedFilledSocket = false) => NumStagesComplete(socket?.stageKey, exludeDelayedFilledSocket);

    public int NumStagesComplete(string? stageKey, bool exludeDelayedFilledSocket = false) =>
        GetStages(stageKey).Count(stage => stage.CheckActive(false) && !(exludeDelayedFilledSocket && HasDelayedSocketFilledState(stage.id)));

    /// <summary>Links what the records only name.</summary>
    private void BuildTable()
    {
        _socketData = JXProtoDatabase.GetDataByType<ProtoSocket>(true) ?? [];
        _socketStages.Clear();
        var zones = JXProtoDatabase.GetDataByType<ProtoSocketZone>(true) ?? [];
        var groups = new Dictionary<string, (List<ProtoSocket> Dependents, List<ProtoSocket> Members)>();
        foreach (var socket in _socketData.Values)
        {
            if (GetSocketData(socket.parentSocketId) is { } parent)
            {
                socket.ProtoSocketParent = parent;
                (parent.ProtoSocketChildren ??= []).Add(socket);
            }

            if (!string.IsNullOrEmpty(socket.stageKey)) ListOf(_socketStages, socket.stageKey).Add(socket);
            if (zones.Values.FirstOrDefault(zone => zone.zoneNumber == socket.zoneNum) is { } home)
            {
                socket.ProtoSocketZone = home;
                (home.ProtoSockets ??= []).Add(socket);
            }

            if (!string.IsNullOrEmpty(socket.dependentGroupId)) Group(socket.dependentGroupId).Dependents.Add(socket);
            if (!string.IsNullOrEmpty(socket.memberGroupId)) Group(socket.memberGroupId).Members.Add(socket);
        }

        foreach (var (dependents, members) in groups.Values)
        {
            foreach (var member in members) member.MemberSocketGroupDependentList = dependents;
            foreach (var dependent in dependents) dependent.DependentSocketGroupMemberList = members;
        }

        foreach (var item in JXProtoDatabase.GetDataByType<ProtoSocketItem>(true)?.Values ?? Enumerable.Empty<ProtoSocketItem>())
            if (GetSocketData(item.socketId) is { } socket) (socket.SocketItemsList ??= []).Add(item);

        (List<ProtoSocket> Dependents, List<ProtoSocket> Members) Group(string id) =>
            groups.TryGetValue(id, out var group) ? group : groups[id] = ([], []);
    }

    private static List<ProtoSocket> ListOf(Dictionary<string, List<ProtoSocket>> lists, string key) =>
        lists.TryGetValue(key, out var list) ? list : lists[key] = [];
}
