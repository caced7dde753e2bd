using MarzelMatch.Data;

/// <summary>What must stand in another socket for an item to be offered.</summary>
public class ProtoSocketItemDependency
{
    [Field(100), ProtoIdReferenceValidator(typeof(ProtoSocket))] public string? dependencySocketId { get; set; }
    [Field(101)] public ESocketItemDependencyType dependencyType { get; set; }
    [Field(105), ProtoIdReferenceValidator(typeof(ProtoSocketItem))] public string? dependencySocketItemId { get; set; } // none stands for any item
    [Field(110)] public ProtoExpression? requirements { get; set; }
}
