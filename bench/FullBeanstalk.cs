/*
 * Measures one world in four states that build on each other: without the beanstalk, with orcs on
 * it out of sight, with the visit open, and with pictures drawn. The order matters, as the first
 * result is what the others are compared with.
 */
using Qel.Beanstalk;
using Qel.Composition;
using Qel.Data;

namespace Bench;

/// <summary>What the beanstalk adds to a frame with an orc on every branch, half of them at work.</summary>
static class FullBeanstalk
{
    public static void Measure(string folder)
    {
        using var game = QelGame.StartInWorld(Path.Combine(folder, "beanstalk"));
        var player = game.Scope.Get<UserData>();
        var tree = game.Scope.Get<BeanstalkTree>();
        game.Advance(60);
        Steady.Measure(game, "A new world without the beanstalk");

        player.ActivateBeanstalkEvent(game.Wall.Utc);
        tree.Init();
        player.ChangeBeans(BeanstalkFruitType.Normal, 1000);
        foreach (var branch in tree.Branches)
        {
            // Floors up to 14 are cleared and those from 15 on only opened, which gives both kinds
            // of branch.
            branch.Status = branch.Floor < 15 ? BeanstalkFloorStatus.Cleared : BeanstalkFloorStatus.Opened;
            tree.SetWorker(branch, 1);
        }
        Steady.Measure(game, "  with 60 orcs on it, unseen");

        game.Call(() =>
        {
            game.Scope.Get<BeanstalkVisit>().Open();
            return true;
        });
        game.Advance(8);
        // Hides the views once the visit has had eight seconds to open.
        game.Call(() => game.Scope.Get<ViewManager>().HideAllView());
        Steady.Measure(game, "  seen");
        using var pictures = new Pictures();
        pictures.SeeEverythingOnce(game);
        pictures.Measure("  drawn", game);
    }
}
