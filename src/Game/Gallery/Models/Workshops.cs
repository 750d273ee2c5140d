/*
 * Shows the workplaces up to three to an exhibit, with a column for each look. InAllLooks pairs a
 * WorkplaceLook with a Crew, whose Pass the machine reads through a function, so orcs and machine
 * keep to the same batch.
 */
using Art.Building;
using Art.Figures;
using Art.Looks;
using Art.Stages;
using Engine.World;

namespace Qel.Gallery;

/// <summary>Every place of work from close by: in its three looks, and with its orcs at their stations.</summary>
static class Workshops
{
    const int AtOnce = 3;
    const float Apart = 4.2f, Size = 2, PassTime = 2.4f;

    public static IEnumerable<Exhibit> Exhibits()
    {
        // OfType drops a site's missing second building, and Distinct keeps a workplace that
        // several sites share from being shown twice.
        var all = Sites.All.Values.SelectMany(site => new[] { site.Building, site.Second }).OfType<Workplace>().Distinct();
        foreach (var machines in all.Chunk(AtOnce))
        {
            string names = string.Join(", ", machines.Select(machine => machine.Name));
            yield return new("Places of work", names, stand => stand.LineUp(Workplace.Looks, Apart * Size, [.. machines.SelectMany(InAllLooks)], Size));
        }
    }

    /// <summary>The middle one stands idle, so that nobody hides it.</summary>
    static IEnumerable<(string, Look[])> InAllLooks(Workplace machine)
    {
        foreach (int look in Enumerable.Range(0, Workplace.Looks))
        {
            var crew = new Crew(machine, look);
            // Look 1 gets no crew and is not at work; it alone bears the name, so each machine is
            // labelled once.
            Look[] looks = look == 1
                ? [new WorkplaceLook(machine, () => look, () => false)]
                : [new WorkplaceLook(machine, () => look, () => true) { Pass = () => crew.Pass }, crew];
            yield return (look == 1 ? machine.Name : "", looks);
        }
    }

    /// <summary>Two orcs at a batch that never ends.</summary>
    sealed class Crew(Workplace machine, int look) : Look
    {
        public Pass Pass { get; private set; }

        protected override void Draw(View view)
        {
            float passes = view.Time / PassTime % 4;
            int step = (int)passes;
            // The second value runs up on even steps and back on odd ones, so it never jumps
            // between passes. Time 3 gives 1.25 passes: step 1, then 0.75, 0.25 and -90.
            Pass = new(step, step % 2 == 0 ? passes % 1 : 1 - passes % 1, passes % 1, -90 * step);
            // Looks 0 and 2 start at levels 2 and 10, and the orc at each further station is one
            // level higher.
            int level = 2 + 4 * look;
            foreach (var station in machine.Stations(look))
            {
                var place = Matrix4x4.CreateRotationY(station.Yaw) * Matrix4x4.CreateTranslation(station.PlaceAt(Pass.Along)) * Owner.Place;
                float time = view.Time / station.Craft.Seconds % 1;
                view.Draw(Orcs.Of(level++), place, station.Craft.Movement, time);
                if (station.Craft.Tool is { } tool) view.Draw(HandTools.Of(tool, level), place, station.Craft.Movement, time);
            }
        }
    }
}
