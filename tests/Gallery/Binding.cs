using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>One view model, the weather, and everything that follows it.</summary>
[TemplateBook]
internal static class Binding
{
    public static void Register() => Scenes.Add("Binding", static () => WidgetShelf.Show("The weather", static sheet => sheet.Add<Weather>(),
        ("A state chooses what is seen",
            Row(0, Icon("sticker-sunflower", 70).Named("sunny"), Icon("sticker-umbrella", 70).Named("rainy"), Icon("sticker-winter-rose", 70).Named("cold"))
                .Add<UIStateSwitchBinder>(static binder =>
                    (binder.stateProperty, binder.equalStateCheck, binder.sprites) = (nameof(Weather.Sky), true,
                        [.. binder.Object.Children.Select(static picture => new StateObjectPair(picture.Name, picture))]))),
        ("So does a number", Row(0, Icon("snow-flake", 64), Icon("bee", 64)).Add<UINumericSwitchBinder>(static binder =>
            (binder.bindProperty, binder.items) = (nameof(Weather.Degrees),
                [new(10, CompareType.LESS, binder.Object.Children[0]), new(10, CompareType.GREATER_EQUAL, binder.Object.Children[1])]))),
        ("A text that takes in values", Text("", TextStyle.Figure).Shows(nameof(Weather.Degrees), "{0} degrees")),
        (
            "One that is written letter by letter",
            Text("")
                .Sized(230, 60)
                .With<Label>(static label => label.Object.Add<UIAnimatedLabelBinder>(static binder => binder.bindProperties = [new(nameof(Weather.Words))]))),
        (
            "A bar that runs from the old value to the new one",
            Bar("gold", 0, 200).With<ProgressBar>(static bar => bar.Object.Add<UISliderFromToBinder>(static binder =>
                (binder.bindProperty, binder.slideFromBindProperty, binder.lerp, binder.duration) = (nameof(Weather.Sun), nameof(Weather.SunBefore),
                    true, .6f)))),
        ("A hand that turns",
            Mark("arrow-up", 60, TextStyle.Ink).Do(static hand => hand.Add<UIRotationBinder>(static binder => binder.bindZRotation = nameof(Weather.Wind)))),
        ("A place that follows a number", Icon("kite", 60).Loose().Do(static thing => thing.Add<UITransformBinder>(static binder =>
            binder.binds = [
                new() { bindProperty = nameof(Weather.Sun), type = TransformComponent.Position, component = VectorComponent.Y, multiplier = 30 }]))),
        ("A size that follows one",
            Mark("plate-red", 26, Color.White)
                .Loose()
                .With<Widget>(static mercury => mercury.Height = 26)
                .Do(static thing => thing.Add<UIWidgetBinder>(static binder =>
                    (binder.bindProperty, binder.bindMultiplier, binder.bindOffset) = (nameof(Weather.Degrees), 7, 30)))),
        (
            "Several things, a place and a word for one state",
            Column(4, Row(4, Icon("sticker-umbrella", 50), Icon("sticker-sunflower", 50)), Text("", TextStyle.Note)).Do(static all =>
            {
                var (pictures, words) = (all.Children[0], all.Children[1]);
                all.Add<UIStateSwitchBinderV2>(binder =>
                    (binder.stateProperty, binder.array) = (nameof(Weather.Sky),
                        [new("rainy", pictures.Children[0]), new("cold", pictures.Children[0], pictures.Children[1]), new("sunny", pictures.Children[1])]));
                pictures.Children[1].Add<UITransformBinderV2>(static binder =>
                    (binder.stateProperty, binder.array) = (nameof(Weather.Sky),
                        [new("sunny", TransformComponent.Scale, new(1.3f)), new("cold", TransformComponent.Scale, new(.7f))]));
                all.Add<UILocKeySwitchBinder>(binder => (binder.stateProperty, binder.locKeyObj, binder.locKeys) =
                    (nameof(Weather.Sky),
                        words.Add<JXLocLabel>(static label => label.LocKey = "OK"),
                        [new("sunny", "OK"), new("rainy", "Close"), new("cold", "Cancel")]));
            })),
        ("An animation for each state", Icon("bee", 64).Do(static bee =>
        {
            bee.Add<Animator>(static animator =>
                animator.Table = new AnimatorTable(
                    new("Sits"),
                    new("Flies", new Clip("Flies", .6f, true).Move("", (0, 0, 0), (.3f, 0, 18), (.6f, 0, 0))),
                    new("Shivers", new Clip("Shivers", .1f, true).Move("", (0, -2, 0), (.05f, 2, 0), (.1f, -2, 0))))
                    .On("sunny", "Flies").On("rainy", "Sits").On("cold", "Shivers"));
            bee.Add<UIAnimatedStateSwitchBinder>(static binder => binder.stateProperty = nameof(Weather.Sky));
        })),
        ("What comes one after another",
            Row(6, Drop(), Drop(), Drop()).Add<UITimedBindQueueBinder>(static binder => (binder.bindProperty, binder.BinderQueue, binder.BindDurations) =
                (nameof(Weather.IsNews), [.. binder.Object.Children.Select(static drop => drop.Get<UIAnimationBinder>()!)], [.3f, .3f, .3f])))));

    private static Element Drop() => Icon("heart", 40)
        .Add<ClipPlayer>(static player => player.Clips.Add(new Clip("Fall", .5f).Move("", (0, 0, 0), (.25f, 0, -14), (.5f, 0, 0))))
        .Add<UIAnimationBinder>();

    private sealed class Weather : ViewModelBase
    {
        private static readonly (string Sky, int Degrees, float Sun, float Wind, string Words)[] _days =
        [
            ("sunny", 24, .9f, 0, "Fine all day. The plums will like it."),
            ("rainy", 12, .3f, 120, "Rain from the hills. Bring the washing in."),
            ("cold", 4, .05f, 240, "A clear, cold night. Cover the lemon tree."),
        ];

        private int _day;

        public string Sky => _days[_day].Sky;
        public int Degrees => _days[_day].Degrees;
        public float Sun => _days[_day].Sun;
        public float SunBefore => _days[(_day + _days.Length - 1) % _days.Length].Sun;
        public float Wind => _days[_day].Wind;
        public string Words => _days[_day].Words;
        public bool IsNews => true;

        protected override void OnFirstRun()
        {
            Initialize(null, null);
            NotifyAllPropertiesChanged();
            CallEvery(3, 3, () =>
            {
                _day = (_day + 1) % _days.Length;
                NotifyAllPropertiesChanged();
            });
        }
    }
}
