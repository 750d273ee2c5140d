using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Online;
using Qel.Rewards;
using Qel.Tutorials;

namespace Qel.Composition;

/// <summary>Binds what lasts as long as the game runs. It is filled and wakes in this order, so each may rely on those above it.</summary>
static class ProjectInstaller
{
    public static void InstallBindings(SceneBuilder project, Maps maps)
    {
        project.Bind(new SaveCheck());
        project.Bind(new DeveloperMode());
        var player = project.Bind(new UserData(Game.Current));
        project.Bind(new OlderGames(player)); // before all other parts, which know only the present form
        project.Bind(new Clocks(player));
        project.Bind(new FirebaseManager());
        project.Bind(new AppsflyerManager());
        project.Bind(new LogManager());
        project.Bind(new PlayerReports());
        project.Bind(new DataFlow());
        project.Bind(new NetworkManager());
        project.Bind(new LeaderboardNetworkManager());
        project.Bind(new PlatformServiceManager(new KeyFileLoginManager(Game.Current.Files.PathOf(KeyFileLoginManager.FileName), Game.Current.Log)));
        project.Bind(new CloudSlot());
        project.Bind(new SaveLoadManager());
        project.Bind(new AccountLink());
        project.Bind(new RewardGranter());
        project.Bind(new BadgeMemory());
        project.Bind(new AudioManager());
        project.Bind(new PlayerVolumes());
        project.Bind(new MusicManager());
        project.Bind(new ParticleEffectManager());
        project.Bind(new ParticleInstanceManager());
        project.Bind<ITravel>(project.Bind(new LoadingScreen()));
        var tutorials = project.Bind(new TutorialManager());
        var prompts = project.Bind(new TutorialView(project.Bind(new BlockLayer()), tutorials.End));
        var notices = project.Bind(new NotificationPopup());
        project.Bind(new Foreground(prompts, project.Bind(new Effects()), notices, project.Bind(new LoadingPopup())));
        project.Bind(new SavingNotices()); // a lost world begins with a tutorial, which must not hide them
        foreach (var feature in project.Bind(maps).All) feature.InstallProject(project);
    }
}
