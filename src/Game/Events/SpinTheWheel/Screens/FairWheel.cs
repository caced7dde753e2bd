using System.Collections;
using System.Globalization;

/// <summary>The big wheel: ten cabins hang from its rim, each with a prize, or shut. What is at the bottom, at the landing, is won.</summary>
public sealed class FairWheel : Component
{
    private const int Cabins = SpinTheWheelContext.Cabins;
    private const float Between = 360f / Cabins;
    private const float Radius = 204;
    private const float PrizeBelow = 55;
    private const float AmountBelow = 92;
    private const float Landing = 180;
    private const int FullTurns = 3;
    private const float TurnTime = 5.2f;
    private const float Blinking = .45f;

    private static readonly string[] _colours = ["red", "teal", "violet"];

    private readonly SceneObject[] _cabins = new SceneObject[Cabins];
    private readonly SceneObject[] _lamps = new SceneObject[Cabins];
    private SpinTheWheelContext _context = null!;
    private SceneObject _rim = null!;
    private SceneObject _light = null!;
    private float _before;
    private float _swing;

    /// <summary>How far it has turned, clockwise.</summary>
    public float Turned { get; private set; } = 14;

    /// <param name="x">Of its hub, in the painting behind it.</param>
    /// <param name="size">1 is a wheel 600 high.</param>
    public static FairWheel Build(SceneObject scene, float x, float y, float size, SpinTheWheelContext context)
    {
        FairWheel wheel = null!;
        scene.AddChild("Wheel", place =>
        {
            (place.LocalPosition, place.LocalScale) = (EventView.At(x, y), new(size));
            wheel = place.Add<FairWheel>(built => built._context = context);
            wheel.BuildParts();
        });
        return wheel;
    }

    /// <summary>What hangs there now.</summary>
    public void Refresh()
    {
        for (var i = 0; i < Cabins; i++)
        {
            _cabins[i].DestroyChildren();
            Hang(_cabins[i], _context.SpawnedRewards.FirstOrDefault(slot => slot.Cabin == i));
        }
    }

    /// <summary>Turns a few times and stops with that cabin at the landing.</summary>
    public IEnumerator StopAt(int cabin)
    {
        var way = (Landing - cabin * Between - Turned) % 360;
        yield return this.To(
            Turned + FullTurns * 360 + (way < 0 ? way + 360 : way), TurnTime, static wheel => wheel.Turned, static (wheel, turned) => wheel.Turned = turned)
            .With(Ease.InOutCubic);
        _light.IsActive = true;
        _cabins[cabin].Punch(.14f, .5f);
    }

    /// <summary>The light behind whoever has won goes out.</summary>
    public void Darken() => _light.IsActive = false;

    protected override void OnEnabled() => CallEvery(0, Blinking, Blink);

    protected override void OnFrame()
    {
        if ((int)(Turned / Between) != (int)(_before / Between)) JXEngineNotifications.RaiseAudio("WheelTick");
        _swing += ((_before - Turned) * 2.2f - _swing) * .08f;
        _before = Turned;
        Place();
    }

    private static void Picture(SceneObject parent, string picture, float x, float y, int depth, float size = 1) =>
        EventView.Part(parent, picture, 640 + x, 360 + y, size, depth);

    private void BuildParts()
    {
        _rim = Object.AddChild("Rim");
        Picture(_rim, "fair-wheel", 0, 0, 1);
        for (var i = 0; i < Cabins; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / Cabins);
            _lamps[i] = _rim.AddChild("Lamp");
            Picture(_lamps[i], "fair-lamp-lit", sin * Radius, -cos * Radius, 2);
        }

        Picture(Object, "fair-wheel-stand", 0, 0, 3, 1.18f);
        Picture(Object, "fair-wheel-hub", 0, 0, 4);
        Picture(Object, "fair-landing", 0, 324, 5);
        _light = Object.AddChild("Light", static light => Picture(light, "cabin-light", 0, Radius, 6));
        _light.IsActive = false;
        for (var i = 0; i < Cabins; i++) _cabins[i] = Object.AddChild($"Cabin{i}");
        _before = Turned;
        Refresh();
        Place();
    }

    private void Hang(SceneObject cabin, SpinTheWheelReward? slot)
    {
        var reward = slot == null ? null : _context.GetReward(slot);
        if (slot == null || reward == null)
        {
            Picture(cabin, "cabin-shut", 0, 0, 7);
            return;
        }

        Picture(cabin, "cabin-" + (slot.IsJackpot ? "gold" : _colours[(slot.Cabin + _context.ColorOffset) % _colours.Length]), 0, 0, 7);
        EventView.Thing(cabin, PictureOf(slot, reward), 640, 360 + PrizeBelow, 48, 8).Name = "Prize";
        cabin.AddChild("Amount", amount =>
        {
            amount.LocalPosition = new(0, -AmountBelow, 0);
            amount.Add<Label>(label =>
                (label.Style, label.Width, label.Height, label.Depth, label.Text) = (TextStyle.Plate.Sized(23), 84, 30, 9,
                    GameRewardManager.GetRewardAmountText(reward)));
        });
    }

    /// <summary>A heap of gold is as large as what it is worth.</summary>
    private static string PictureOf(SpinTheWheelReward slot, GameReward reward) => slot.IsJackpot ? "coins-jar"
        : reward.RewardId != GameReward.REWARD_INV_GOLD ? RewardCards.PictureOf(reward)
        : slot.Tier switch { 1 => "coins-few", 2 => "coins-piles", _ => "coins-pouch" };

    private void Place()
    {
        _rim.Angle = -Turned;
        for (var i = 0; i < Cabins; i++)
        {
            var (sin, cos) = MathF.SinCos((Turned + i * Between) * MathF.PI / 180);
            _cabins[i].LocalPosition = new(sin * Radius, cos * Radius, 0);
            _cabins[i].Angle = _swing + 1.4f * MathF.Sin(StageClock.Now * 1.6f + i);
        }
    }

    private void Blink()
    {
        var isEven = (int)(StageClock.Now / Blinking) % 2 == 0;
        for (var i = 0; i < Cabins; i++) _lamps[i].IsActive = i % 2 == 0 == isEven;
    }
}
