/// <summary>Its condition is all there is to it: it is evaluated for what the functions in it do.</summary>
public sealed class ExpressionAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        Data.expression.EvaluateOrDefault("");
        Complete();
    }
}
