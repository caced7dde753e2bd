/*
 * Holds the plans of four rooms as plain data, with two ways to read them. WalkNet.Build fetches a
 * whole plan through Of and lays a net from it for each inhabitant, while BesideNext searches the
 * spots of all rooms for the one where Marzel imagines a given thing. That search takes the first
 * match and knows no room, so a thing may be imagined in one room only. "rug" leads to the spot at
 * 340, 660 in the living room; "mandolin", which only a visitor works at, gives null, and so does
 * a null thing. Positions stay in units of the painting until RoomSpace.At converts them.
 */
using static Inhabitant;
using static Occupation;

/// <summary>The ways of all rooms. They lead round whatever stands there, in front of it or behind it.</summary>
public static class WalkPlans
{
    /// <summary>
    /// Order counts here. WalkNet keeps visitors' nodes waiting for the second Imagine thing, the
    /// east door for the last: "curtains" and "shelf" in the living room. A plan thus needs at
    /// least two. Marzel's first spot that isn't Imagine is where he may appear once the last thing
    /// is there, and the last bend gets the stroll. Bend names must be unique within a plan, and
    /// each name in the ways or in a spot must be among them, or the dictionary in WalkNet throws.
    /// Only "west" and "east" count as doors. Ways are split at a comma with one space, bends at
    /// one space.
    /// </summary>
    private static readonly WalkPlan[] _all =
    [
        new("living-room",
        [
            new("west", -130, 650), new("east", 1410, 640), new("f1", 130, 664), new("f2", 420, 672), new("f3", 660, 692), new("f4", 952, 668),
            new("f5", 1200, 640), new("b1", 90, 564),
            new("b2", 390, 556), new("b4", 952, 560),
        ],
        "west f1 f2 f3 f4 f5 east, west b1 b2 b4 f5, f2 b2, f4 b4",
        [
            new(Marzel, "f2", 340, 660, Imagine) { Thing = "rug" },
            new(Marzel, "b2", 400, 588, Imagine) { Thing = "curtains" },
            new(Marzel, "f4", 930, 606, Imagine) { Thing = "hearth" },
            new(Marzel, "f4", 936, 606, Imagine) { Thing = "lamp", Left = true }, new(Marzel, "f2", 390, 644, Imagine) { Thing = "plant", Left = true },
            new(Marzel, "f2", 440, 664, Imagine) { Thing = "armchair" }, new(Marzel, "f4", 804, 668, Imagine) { Thing = "picture", Left = true },
            new(Marzel, "f4", 804, 670, Imagine) { Thing = "shelf" },
            new(Marzel, "f3", 652, 566, Sit) { Thing = "armchair", Foot = 634 },
            new(Marzel, "f4", 940, 612, Look) { Thing = "hearth" },
            new(Marzel, "f1", 330, 690, Look),
            new(Visitors, "f5", 1190, 592, Talk) { Left = true }, new(Visitors, "f1", 345, 634, Work) { Thing = "plant", Left = true, Tool = "copper-can" },
            new(Visitors, "f4", 960, 634, Look) { Thing = "shelf" }, new(Visitors, "f4", 830, 690, Look) { Thing = "picture", Left = true },
            new(Visitors, "f2", 520, 690, Talk), new(Visitors, "f3", 690, 692, Look) { Left = true },
            new(Visitors, "b2", 440, 596, Work) { Thing = "mandolin", IsRepair = true },
            new(Quince, "f3", 654, 546, Sleep) { Thing = "armchair", Foot = 632 },
            new(Quince, "f4", 1075, 594, Sleep) { Thing = "hearth" },
            new(Quince, "f2", 560, 676, Sleep) { Thing = "rug" },
            new(Quince, "f1", 250, 680, Sleep), new(Quince, "b2", 470, 600, Look),
        ]),
        new("kitchen",
        [
            new("west", -130, 640), new("east", 1410, 640), new("f1", 215, 672), new("f2", 400, 690), new("f3", 660, 698), new("f4", 910, 690),
            new("f5", 1200, 650), new("b1", 215, 600),
            new("b2", 420, 588), new("b3", 650, 584), new("b4", 900, 588),
        ],
        "west f1 f2 f3 f4 f5 east, west b1 b2 b3 b4 f5, f2 b2, f4 b4",
        [
            new(Marzel, "b1", 420, 600, Imagine) { Thing = "stove", Left = true },
            new(Marzel, "b2", 440, 592, Imagine) { Thing = "window" },
            new(Marzel, "b3", 740, 600, Imagine) { Thing = "dresser" }, // from now on the suitcase can be opened, and has to be seen
            new(Marzel, "f2", 400, 674, Imagine) { Thing = "mat" },
            new(Marzel, "b2", 440, 596, Imagine) { Thing = "sink" },
            new(Marzel, "b4", 1010, 598, Imagine) { Thing = "rack", Left = true },
            new(Marzel, "b4", 1010, 604, Imagine) { Thing = "ceiling-lamp", Left = true }, new(Marzel, "f2", 420, 680, Imagine) { Thing = "table" },
            new(Marzel, "b1", 410, 596, Work) { Thing = "stove", Left = true },
            new(Marzel, "f4", 840, 678, Talk) { Thing = "table", Left = true },
            new(Marzel, "b2", 462, 588, Work) { Thing = "sink" },
            new(Marzel, "f1", 300, 684, Look),
            new(Visitors, "b1", 225, 596, Work) { Thing = "stove" },
            new(Visitors, "b2", 372, 602, Work) { Thing = "kitchen-clock", IsRepair = true },
            new(Visitors, "b4", 905, 590, Look) { Thing = "rack", Left = true },
            new(Visitors, "b4", 960, 600, Look) { Thing = "dresser" },
            new(Visitors, "f2", 410, 676, Talk) { Thing = "table" }, new(Visitors, "f5", 1170, 600, Talk) { Left = true },
            new(Quince, "f1", 300, 640, Sleep) { Thing = "stove" }, new(Quince, "f4", 820, 694, Sleep) { Thing = "mat" }, new(Quince, "f1", 230, 676, Look),
            new(Quince, "f2", 490, 696, Sleep),
        ]),
        new("workshop",
        [
            new("west", -130, 650), new("east", 1410, 650), new("f1", 215, 680), new("f2", 400, 692), new("f3", 700, 698), new("f4", 1040, 686),
            new("f5", 1220, 650), new("b2", 330, 580),
            new("b3", 640, 576), new("b4", 1040, 596),
        ],
        "west f1 f2 f3 f4 f5 east, f2 b2 b3 b4 f5, f4 b4",
        [
            new(Marzel, "b4", 1040, 600, Imagine) { Thing = "lantern", Left = true },
            new(Marzel, "f3", 630, 668, Imagine) { Thing = "desk" },
            new(Marzel, "f2", 400, 660, Imagine) { Thing = "carpet" },
            new(Marzel, "b2", 330, 588, Imagine) { Thing = "window-seat" },
            new(Marzel, "b2", 368, 600, Imagine) { Thing = "flyer", Left = true },
            new(Marzel, "f2", 460, 686, Imagine) { Thing = "stool" },
            new(Marzel, "b2", 340, 616, Imagine) { Thing = "voyage", Left = true }, new(Marzel, "b4", 1020, 600, Imagine) { Thing = "paints" },
            new(Marzel, "f3", 630, 668, Work) { Thing = "desk" },
            new(Marzel, "f2", 566, 602, Sit) { Thing = "stool", Foot = 684 },
            new(Marzel, "b2", 500, 500, Sit) { Thing = "window-seat", Foot = 552 },
            new(Marzel, "f2", 300, 690, Look),
            new(Visitors, "f5", 1190, 602, Work) { Thing = "paints", Left = true }, new(Visitors, "b2", 330, 620, Look) { Thing = "voyage", Left = true },
            new(Visitors, "f2", 420, 690, Look) { Thing = "carpet" },
            new(Quince, "b2", 430, 484, Sleep) { Thing = "window-seat", Foot = 550 },
            new(Quince, "f3", 780, 694, Sleep) { Thing = "carpet" },
            new(Quince, "f1", 300, 688, Sleep), new(Quince, "f2", 540, 694, Sleep),
        ]),
        new("terrace",
        [
            new("west", -130, 628), new("east", 1410, 592), new("f1", 130, 626), new("f2", 380, 636), new("f3", 560, 664), new("f4", 760, 646),
            new("b4", 850, 592), new("b5", 1200, 590),
        ],
        "west f1 f2 f3 f4 b4 b5 east",
        [
            new(Marzel, "f2", 350, 620, Imagine) { Thing = "swing", Left = true },
            new(Marzel, "b5", 1010, 586, Imagine) { Thing = "flower-bed" },
            new(Marzel, "f4", 700, 640, Imagine) { Thing = "oven" },
            new(Marzel, "f2", 330, 600, Imagine) { Thing = "hive" },
            new(Marzel, "f4", 640, 680, Imagine) { Thing = "lights" },
            new(Marzel, "f2", 390, 670, Imagine) { Thing = "cart", Left = true },
            new(Marzel, "f2", 400, 640, Imagine) { Thing = "fountain" }, new(Marzel, "f4", 800, 680, Imagine) { Thing = "garden-table" },
            new(Marzel, "f1", 205, 514, Sit) { Thing = "swing", Foot = 600 },
            new(Marzel, "f3", 560, 660, Look) { Thing = "fountain" },
            new(Marzel, "f4", 800, 676, Talk) { Thing = "garden-table" },
            new(Marzel, "f3", 600, 692, Look),
            new(Visitors, "f4", 660, 648, Work) { Thing = "oven" },
            new(Visitors, "f2", 325, 620, Work) { Thing = "tea-chime", IsRepair = true },
            new(Visitors, "f2", 450, 680, Work) { Thing = "cart", Left = true },
            new(Visitors, "b5", 1010, 584, Work) { Thing = "flower-bed", Tool = "copper-can" },
            new(Visitors, "f3", 480, 672, Talk), new(Visitors, "b4", 930, 586, Look), new(Visitors, "f4", 790, 690, Talk) { Thing = "garden-table" },
            new(Quince, "f3", 560, 690, Sleep), new(Quince, "f4", 720, 692, Sleep), new(Quince, "f2", 420, 630, Look) { Thing = "fountain" },
        ]),
    ];

    /// <summary>Where Marzel waits for a thing.</summary>
    public static Vector3? BesideNext(string? thing) =>
        _all.SelectMany(static plan => plan.Spots).FirstOrDefault(spot => spot is { Who: Marzel, Does: Imagine } && spot.Thing == thing) is { } spot
            ? RoomSpace.At(spot.X, spot.Y, spot.Foot)
            : null;

    /// <summary>
    /// The name must match exactly, upper and lower case included: "kitchen" finds its plan,
    /// "Kitchen" gives null. Null is an ordinary answer for a room without a plan, and
    /// WalkNet.Build then returns before it adds anything to the zone. If two plans bore the same
    /// name, the first would win and the second would never be reached. The plan handed out is the
    /// shared one, not a copy, and its arrays can be written to, so callers must only read them; a
    /// changed bend or spot would show in every later net of that room.
    /// </summary>
    public static WalkPlan? Of(string room) => Array.Find(_all, plan => plan.Room == room);
}
