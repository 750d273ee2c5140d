using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>Goals, and the road of quests. What is to hear of a deed before the quests do stands before it in a map's list.</summary>
sealed class QuestsInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(QuestTextConfig)];

    public void InstallProject(SceneBuilder project) => project.Bind(new QuestBook(project.Bound<UserData>()));

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new GoalKinds());
        world.BindLazily<Clan>();
        world.Bind(new QuestManager());
        world.Bind(new QuestGuide());
        world.Bind(new QuestSwitcher());
        world.Bind(new QuestPanel());
    }
}
