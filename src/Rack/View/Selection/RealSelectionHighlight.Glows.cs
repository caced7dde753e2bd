using System.Collections;

namespace CoreRack;

/// <summary>The glows, which pieces borrow from their pools.</summary>
public sealed partial class RealSelectionHighlight
{
    private const string MotionName = "RackItem_Selected(Clone)";
    private const float BehindPiece = 0.1f;

    public void RemoveFruitHighlight(Fruit? fruit, bool immediate)
    {
        if (!fruit.Exists()) return;
        fruit.Object.LocalPosition += Vector3.UnitZ;
        if (fruit.GetSelectionObject(out var isStandard) is { } glow)
        {
            fruit.SetSelectionObject(null, false); // chosen again while this one fades, it takes another
            if (!isStandard) ReturnPreSplitterGlow(glow);
            else if (immediate || IsSimulating) ReturnGlow(glow);
            else StartRoutine(GlowOutro(glow));
        }

        if (fruit.Piece is not { isPiecePrizedFruit: true } && _fruitMotions.Remove(fruit, out var motion) && motion.Exists())
            motion.Get<Animator>()?.SetTrigger(DESELECT_ID);
        _connectedFruits.Remove(fruit);
    }

    private void AddHighlight(Fruit fruit)
    {
        _connectedFruits.Add(fruit);
        fruit.Object.LocalPosition -= Vector3.UnitZ;
        Notifications.RaiseRackItemSelected();
        fruit.OnTouch();
        var isPrized = fruit.Piece is { isPiecePrizedFruit: true };
        var target = fruit.GetGraphicsChild();
        if (target.OrNull()?.Get<HighlightObjectSelector>()?.ObjectToHighlight.OrNull() is { } part) target = part;
        if (target.Exists() && fruit.GetSelectionObject(out _) == null)
        {
            AddGlow(fruit, target);
            if (isPrized)
            {
                target.Parent.OrNull()?.Get<Animator>()?.SetTrigger(SELECTED_ID);
                return;
            }
        }
        else if (!fruit.MeshChild.Exists())
        {
            return;
        }

        if (fruit.ChildFxList.OrNull() is { } effects
            && effects.Object.Find(MotionName) == null
            && effects.AddFromPool(FRUIT_ANIMATION_POOL_NAME) is { } motion)
            _fruitMotions.TryAdd(fruit, motion);
    }

    private void AddGlow(Fruit fruit, SceneObject target)
    {
        var isStandard = !PromisesSplitter(fruit);
        if (GameObjectPoolManager.GetGameObject(isStandard ? GLOW_STANDARD_POOL_NAME : GLOW_PRESPLITTER_POOL_NAME) is not { } glow) return;
        glow.IsActive = true;
        fruit.SetSelectionObject(glow, isStandard);
        glow.SetParent(target);
        glow.LocalPosition = new Vector3(0, 0, BehindPiece);
        glow.LocalRotation = Quaternion.Identity;
        glow.Get<FruitSelectedGlow>()?.InitRenderer();
        glow.Get<FruitPreSplitter>()?.InitRenderer();
        glow.Get<Animator>()?.SetTrigger(SELECT_ID);
    }

    /// <summary>The chain has just become long enough for a special piece.</summary>
    private bool PromisesSplitter(Fruit fruit)
    {
        var rack = _rackView.Rack;
        if (fruit.Piece is { isPiecePrizedFruit: true } || rack.InputMode != RackEnums.InputMode.Drag || _connectedCoords.Count == 0) return false;
        return rack.Bonuses?.GetAwardAtChainIndex(_connectedCoords.Count(coord => rack.GetPiece(coord) is { isPieceDragger: false })) != null;
    }

    private static IEnumerator GlowOutro(SceneObject glow)
    {
        if (glow.Get<FruitSelectedGlow>() is { } look)
        {
            look.SetAnimationTrigger(DESELECT_ID);
            while (look.Exists() && look.Object.IsActiveInScene && !look.IsCompleted) yield return null;
        }

        ReturnGlow(glow);
    }

    private static void ReturnGlow(SceneObject glow)
    {
        if (!glow.Exists()) return;
        glow.Get<FruitSelectedGlow>()?.ResetSortingOrder();
        GameObjectPoolManager.ReturnGameObject(GLOW_STANDARD_POOL_NAME, glow);
    }

    private static void ReturnPreSplitterGlow(SceneObject glow)
    {
        glow.Get<FruitPreSplitter>()?.ResetSortingOrder();
        glow.IsActive = false;
        glow.SetParent(null);
        GameObjectPoolManager.ReturnGameObject(GLOW_PRESPLITTER_POOL_NAME, glow);
    }
}
