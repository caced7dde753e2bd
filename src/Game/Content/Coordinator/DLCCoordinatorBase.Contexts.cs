namespace MarzelMatch.DLC;

/// <summary>Whoever waits for the beginning or the end of a run.</summary>
public abstract partial class DLCCoordinatorBase
{
    private Dictionary<BatchContext, BatchContextCallbacks>? batchContextCallbacks;

    public delegate void BatchContextCallback();

    public enum BatchContextCallbackStage
    {
        Start = 0,
        Complete = 1,
    }

    /// <summary>Calls it once, when the next run of that kind is so far.</summary>
    public void InvokeOnContext(BatchContext context, BatchContextCallbackStage stage, BatchContextCallback callback)
    {
        batchContextCallbacks ??= [];
        if (!batchContextCallbacks.TryGetValue(context, out var callbacks)) batchContextCallbacks[context] = callbacks = new();
        var waiting = callbacks.Stage(stage);
        if (!waiting.Contains(callback)) waiting.Enqueue(callback);
    }

    public void OnContext(BatchContext context, BatchContextCallbackStage stage)
    {
        if (batchContextCallbacks?.GetValueOrDefault(context)?.Stage(stage) is not { } waiting) return;
        while (waiting.TryDequeue(out var callback)) new Action(callback).Tell(nameof(OnContext));
    }

    public void OnContextStart(BatchContext context) => OnContext(context, BatchContextCallbackStage.Start);

    public void OnContextCompete(BatchContext context) => OnContext(context, BatchContextCallbackStage.Complete);

    public sealed class BatchContextCallbacks
    {
        private Queue<BatchContextCallback>? start;
        private Queue<BatchContextCallback>? complete;

        public Queue<BatchContextCallback> Stage(BatchContextCallbackStage stage) =>
            stage == BatchContextCallbackStage.Complete ? complete ??= [] : start ??= [];
    }
}
