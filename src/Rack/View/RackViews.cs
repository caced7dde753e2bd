namespace CoreRack;

/// <summary>Where a board and its view come together. The board itself knows of none.</summary>
public static class RackViews
{
    extension(RackTarget goal)
    {
        /// <summary>Who waits beside the board for what is collected.</summary>
        public Game3DAvatar? RackTargetAvatar => Game3DAvatar.FindAvatar(goal.AvatarName);
    }

    extension(Rack rack)
    {
        public RackView? RackView => rack.Object.Get<RackView>();

        /// <summary>
        /// A board beside the one that the player sees: it has its own level and chance, and nobody else hears what happens on
        /// it. It begins at once, and goes on with the boards' clock.
        /// </summary>
        public static Rack OpenAside(RackDef level, int seed, bool hasPictures = false)
        {
            var board = Templates.Build("Board aside", root =>
            {
                var made = root.Add<Rack>();
                (made.Notifications, made.Locks, made.Host) = (new RackNotifications { IsSilent = true }, new BusyLocks(), new RackHost());
                (made.IsAside, made.DisableGraphics) = (true, !hasPictures);
                root.Add<RackView>();
            }).Get<Rack>()!;
            board.Initialize(new LevelLoadParameters { _rackDefinition = level, _hintActualSeed = seed });
            board.Notifications.RaiseRackLoaded();
            return board;
        }

        /// <summary>The point of the screens that lies over a place of the board.</summary>
        public static Vector3 RackToUI(Rack? board, Vector2 coord) => board.OrNull()?.RackView.OrNull() is { } view && UiCamera.OfScreens.OrNull() is { } camera
            ? camera.ViewportToWorld(view.ConvertRackCoordToViewport(coord)) with { Z = 0 }
            : new Vector3(coord, 0);

        /// <summary>The place of the board below a point of the screens.</summary>
        public static Vector2 UIToRack(Rack? board, Vector2 point)
        {
            if (board.OrNull()?.RackView.OrNull() is not { } view || UiCamera.OfScreens.OrNull() is not { } camera) return point;
            var place = view.ConvertViewportToRackCoord(camera.WorldToViewport(new Vector3(point, 0)));
            return new Vector2(place.X, place.Y);
        }
    }
}
