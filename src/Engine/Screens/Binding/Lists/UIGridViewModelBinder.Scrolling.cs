using System.Collections;

/// <summary>Where the list stands after it was filled: at its beginning, or at an element that the host names.</summary>
public partial class UIGridViewModelBinder
{
    public bool isScrollToTargetIndexPosition;
    public string targetIndexToScrollProperty = "";

    /// <summary>What lies before that is seen anyway.</summary>
    public int indexToStartScrollingAt = 1;

    public bool isSlowScroll;
    public int slowScrollSpeed = 2;
    public float scrollDelay;
    public bool dontChangeScrollPositions;
    public bool resetScrollOnRebind = true;

    private int previousTotalNumberOfValuesDisplayed = -1;
    private bool firstScrollToTarget = true;

    public void ScrollToPosition(int index, int totalCount, bool slow, float delay)
    {
        if (Object.IsActiveInScene) StartRoutine(ScrollToIndexAfterDelay(index, totalCount, delay));
    }

    public void resetTargetPositionInDraggablePanel() => Object.GetAbove<ScrollView>()?.ResetPosition();

    private void ScrollAfterBind(int count)
    {
        var before = previousTotalNumberOfValuesDisplayed;
        previousTotalNumberOfValuesDisplayed = count;
        if (dontChangeScrollPositions)
        {
            if (before < 1 || resetScrollOnRebind) resetTargetPositionInDraggablePanel();
            return;
        }

        if (!isScrollToTargetIndexPosition || targetIndexToScrollProperty == "" || indexToStartScrollingAt >= count)
        {
            resetTargetPositionInDraggablePanel();
            return;
        }

        if (!firstScrollToTarget && count == before) return;
        if (Invoke(hostViewModel, targetIndexToScrollProperty).Is<int>(out var target) && target < count && target >= indexToStartScrollingAt)
            ScrollToPosition(target, count, isSlowScroll, scrollDelay);
        else resetTargetPositionInDraggablePanel();
    }

    private IEnumerator ScrollToIndexAfterDelay(int index, int totalCount, float delay)
    {
        if (isSlowScroll) resetTargetPositionInDraggablePanel();
        yield return Wait.Seconds(delay);
        if (Object.GetAbove<ScrollView>() is { } view)
        {
            if (!isSlowScroll && totalCount > 1) view.SetDragAmount(0, Math.Clamp(index / (totalCount - 1f), 0, 1), false);
            else if (isSlowScroll && index < Object.Children.Count) ScrollSlowly(view, Object.Children[index]);
        }

        firstScrollToTarget = false;
    }

    private void ScrollSlowly(ScrollView view, SceneObject child)
    {
        var center = view.Object.GetBelow<CenterOnChild>() ?? Object.Add<CenterOnChild>();
        center.IsEnabled = true;
        center.SpringStrength = slowScrollSpeed;
        center.CenterOn(child);
        center.Finished += Rest;
        view.DragStarted += Rest;

        void Rest()
        {
            center.IsEnabled = false;
            center.Finished -= Rest;
            view.DragStarted -= Rest;
        }
    }
}
