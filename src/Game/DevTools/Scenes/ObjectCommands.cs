/*
 * Offers console commands that log, scatter, shift or walk between scene objects. Most go through
 * Change, which collects the matches with Named, applies an action to each and reports how many
 * there were. The test walker is a scene object with an Agent and a MoveTest, which sends the
 * agent to one of two targets.
 */
using Art.Looks;
using Art.Village;

namespace Qel.DevTools;

/// <summary>Aids for laying out a scene. They find objects by a part of their name, and nothing of what they do is saved.</summary>
static class ObjectCommands
{
    public static readonly Command[] All =
    [
        new("zlog", "Log when objects with this in their name are enabled or disabled", (Game game, string name) =>
            Change(game, name, item => item.Components.Add(new ZLog()))),
        new("shuffle", "Scatter objects with this in their name round the middle of the map", (Game game, string name) =>
            Change(game, name, new ObjectShuffler(game.LooksRandom).Shuffle)),
        new("setz", "Set the local Z of objects with this in their name", (Game game, string name, float z) =>
            Change(game, name, item => item.LocalPosition = item.LocalPosition with { Z = z })),
        new("movetest", "Let a test walker go from one object to another", (Game game, WalkGround _, string from, string to) =>
            MoveTest.AddTo(game.Scenes[^1], Named(game, from)[0], Named(game, to)[0])),
        new("movetest", "Turn the test walkers round", (Game game) => game.Scenes[^1].FindAll<MoveTest>().ForEach(walker => walker.IsA = !walker.IsA)),
    ];

    /// <summary>
    /// The matches are gathered in full before the first change, so the action never runs while the
    /// object tree is being walked.
    /// </summary>
    static string Change(Game game, string name, Action<SceneObject> change)
    {
        var items = Named(game, name);
        items.ForEach(change);
        return $"{items.Count} objects";
    }

    /// <summary>
    /// Searches the scenes in order, parents before their children. The result is never empty,
    /// because no match throws; that is why the walker command can take element 0 without a check.
    /// </summary>
    static List<SceneObject> Named(Game game, string name)
    {
        var found = new List<SceneObject>();
        foreach (var scene in game.Scenes) Search(scene.Objects);
        return found.Count > 0 ? found : throw new CommandException($"No object has '{name}' in its name.");

        void Search(ObjectList items)
        {
            foreach (var item in items)
            {
                // The match is case-sensitive, and an empty name fits every object. Children are
                // searched even below a match, so a parent and its child can both be changed.
                if (item.Name.Contains(name)) found.Add(item);
                Search(item.Children);
            }
        }
    }
}

sealed class ZLog : Component
{
    protected override void Enable() => Game.Log.Say($"OnEnable {Owner.Name} path {Owner.Path}");

    protected override void Disable() => Game.Log.Say($"OnDisable {Owner.Name} path {Owner.Path}");
}

sealed class ObjectShuffler(Engine.Tools.RandomSource chance)
{
    const float Range = 10;

    /// <summary>
    /// X and Z each land between -10 and 10, while Y keeps its value.
    /// </summary>
    public void Shuffle(SceneObject item) => item.Position = item.Position with { X = chance.Number(-Range, Range), Z = chance.Number(-Range, Range) };
}

/// <summary>Walks to one of two objects, wherever that is, and so shows which way orcs would take.</summary>
sealed class MoveTest(Agent agent, SceneObject targetA, SceneObject targetB) : Component
{
    /// <summary>
    /// Where the agent was last sent. Null before the first update, so the first comparison differs
    /// and the walk begins.
    /// </summary>
    Vector3? goal;

    /// <summary>
    /// False at first, so a new walker, placed at target A, sets out for target B.
    /// </summary>
    public bool IsA { get; set; }

    public static void AddTo(Scene scene, SceneObject targetA, SceneObject targetB)
    {
        // The same agent is added to the object and handed to MoveTest, which steers it.
        var agent = new Agent();
        var look = new StillLook(() => Supplies.Box.Parts[0].Mesh);
        scene.Objects.Add(new("MoveTest") { LocalPosition = targetA.Position, Components = { agent, new MoveTest(agent, targetA, targetB), look } });
    }

    protected override void Update(float seconds)
    {
        var place = (IsA ? targetA : targetB).Position;
        // A new order is given only when the place differs from the last one, either because IsA
        // was turned or because the target has moved.
        if (goal != place) agent.GoTo(place);
        goal = place;
    }
}
