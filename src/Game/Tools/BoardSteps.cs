using System.Globalization;

/// <summary>Steps of a play script for what the rest of the game gives to a board. Each waits until the player could move.</summary>
public static class BoardSteps
{
    public static void Teach()
    {
        PlayScript.Teach("put smBomb 3 4  # lays a piece on a cell; \"put rockA 3 4 2\" one of two layers", static words =>
            WhenFree(rack => Put(rack, words[1], Cell(words, 2), words.Length > 4 ? int.Parse(words[4], CultureInfo.InvariantCulture) : 1)));
        PlayScript.Teach("mud 3 4  # another layer of mud, and none after the third", static words => WhenFree(rack => rack.DebugCycleMud(Cell(words, 1))));
        PlayScript.Teach("touch 3 4 3 4  # touches cells one after another", static words => WhenFree(rack =>
        {
            GameSession.RackView!.TouchPositions.Clear(); // of the mouse, which has nothing to do with it
            for (var i = 1; i + 1 < words.Length; i += 2)
            {
                rack.InputTouch((int)Cell(words, i).X, (int)Cell(words, i).Y);
                if (i + 3 >= words.Length || Cell(words, i) == Cell(words, i + 2)) rack.InputAccept();
            }
        }));
        PlayScript.Teach("gadget powerup_ob_smasher  # sets a gadget of the workshop going", static words =>
            WhenFree(rack => rack.Bonuses.TriggerOrderBoardPowerup(words[1])));
        PlayScript.Teach("reward powerup_slingshot_0  # lets a machine make something", static words =>
            WhenFree(rack => rack.Bonuses.AwardOrderBoardMachineGoalReward(words[1], 0, false, Vector2.Zero)));
        PlayScript.Teach("lumara  # fills her meter", static _ => WhenFree(static _ => LegendsManager.Instance!.FillMeter()));
        PlayScript.Teach("lose  # ends the level", static _ => WhenFree(static rack => rack.WinLose.DevForceLose()));
        PlayScript.Teach("win  # ends the level", static _ => WhenFree(static rack => rack.WinLose.DevForceWin()));
        PlayScript.Teach("blast  # what comes with a purchase of moves", static _ => WhenFree(static rack =>
        {
            JXProtoDatabase.GetSettingRedirect = static name => name switch
            {
                "db_super_blast_enabled" => new ProtoSetting { stringValue = "ON" },
                "db_super_blast_permanent" => new ProtoSetting { stringValue = "1" },
                "db_super_blast_level_lock" => new ProtoSetting { stringValue = "0" },
                _ => null,
            };
            rack.ActionManager.QueueAction<RackActionDBSuperBlast>(null);
        }));
        PlayScript.Teach("tell set ShowSimHelp true  # gives the game a developer's command", static words =>
            GameStateManager.GetGameStateManager().OrNull()?.Command(string.Join(' ', words[1..])) != null);
        PlayScript.Teach("machine 3  # builds the board's machine to that level", static words =>
        {
            if (OrderBoardProgressManager.Instance.OrNull() is not { } board) return false;
            for (var machine = 1; machine <= OrderBoardProgressManager.Machines; machine++)
                board.DebugSetMachineLevel(machine, int.Parse(words[1], CultureInfo.InvariantCulture));
            return true;
        });
        PlayScript.Teach("gears 40  # lets the player have gadgets, with that many cogwheels", static words =>
        {
            if (OrderBoardPowerupManager.Instance.OrNull() is not { } gadgets || OrderBoardProgressManager.Instance.OrNull() is not { } board) return false;
            board.CurrentRezizirododLevel = OrderBoardSettings.GadgetLevel;
            gadgets.AddGears(int.Parse(words[1], CultureInfo.InvariantCulture));
            return true;
        });
        PlayScript.Teach("tool ColorChanger  # takes a tool in hand", static words =>
            WhenFree(rack => rack.InputSetModeExternal(Enum.Parse<RackEnums.InputMode>(words[1]))));
    }

    private static bool WhenFree(Action<Rack> act)
    {
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { CanMove: true } || rack.RackIsBusy(0)) return false;
        if (TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true) return false;
        act(rack);
        return true;
    }

    private static Vector2 Cell(string[] words, int index) =>
        new(int.Parse(words[index], CultureInfo.InvariantCulture), int.Parse(words[index + 1], CultureInfo.InvariantCulture));

    private static void Put(Rack rack, string kind, Vector2 cell, int level)
    {
        var type = RackPiece.GetSpecialTypeForID(kind);
        var color = type == RackPiece.SpecialType.NA ? -1 : rack.GetPiece(cell)?.FoodIndex ?? 0;
        if (rack.MakeRackPiece(cell, null, kind, level, true, type, color, 0) is { } piece) rack.Show(piece);
    }
}
