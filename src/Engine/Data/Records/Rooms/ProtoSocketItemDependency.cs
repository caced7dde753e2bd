using MarzelMatch.Data;

/// <summary>What must stand in another socket for an item to be offered.</summary>
public class ProtoSocketItemDependency
{
    [Field(100), ProtoIdReferenceValidator(typeof(ProtoSocket))] public string? dependencySocketId { get; set; }
    [Field(101)] public ESocketItemDependencyType dependencyType { get; set; }
    [Field(105), ProtoIdReferenceValidator(typeof(ProtoSocketItem))] public string? dependencySocketItemId { get; set; } // none stands for any item
    [Field(110)] public ProtoExpression? requirements { get; set; }

    public bool Evaluate(string? previewSocketId, string? previewSocketItemId)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(dependencySocketId) is not { } socket) return dependencyType == ESocketItemDependencyType.Enable;
        return string.IsNullOrEmpty(previewSocketId) || previewSocketId != socket.id
            ? Evaluate(socket)
            : EvaluatePreviewData(previewSocketId, previewSocketItemId);
    }

    public bool Evaluate(ProtoSocket dependencySocket) =>
        dependencySocket.CheckActive(false)
        && (string.IsNullOrEmpty(dependencySocketItemId) || dependencySocket.HasSocketItem(dependencySocketItemId))
        && requirements.EvaluateOrDefault(true);

    public bool EvaluatePreviewData(string? previewSocketId, string? previewSocketItemId) =>
        !string.IsNullOrEmpty(previewSocketId) && previewSocketId == dependencySocketId
        && (string.IsNullOrEmpty(dependencySocketItemId) || dependencySocketItemId == previewSocketItemId)
        && requirements.EvaluateOrDefault(true);
}
