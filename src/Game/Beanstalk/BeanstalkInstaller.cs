using Qel.App;
using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The beanstalk. Its rules last as long as the game, so that its orcs work on every map; its screens are those of a main world.</summary>
sealed class BeanstalkInstaller : IInstaller
{
    public IEnumerable<Type> Tables =>
        [typeof(BeanstalkTreeConfig), typeof(BeanstalkShopConfig), typeof(BeanstalkWorkerConfig), typeof(BeanstalkSupplyConfig), typeof(BeanstalkAreaConfig)];

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new BeanstalkPart(project.Bound<UserData>()));
        project.Bind(new BeanstalkTree()); // before the clocks: it must catch up on double speed before they end it
        project.Bind(new BeanstalkEventManager());
        project.Bind(new BeanstalkWorkerManager());
        project.Bind(new BeanHarvest());
        project.Bind(new BeanShop());
        project.Bind(new BeanstalkReports());
        project.Bind(new BeanstalkProducts());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new EventBeanstalkActionBar());
        world.Bind(new EventBeanstalkMainView());
        world.Bind(new BeanEffects());
        world.Bind(new BeanstalkVisit());
        world.Bind(new BeanstalkOffers());
        world.Bind(new BeanstalkShopCards());
        world.Bind(new EventBeanstalkCard());
        world.Bind(new BeanstalkEmergencySupplyManager());
        world.Bind(new EventBeanstalkButton());
        foreach (var button in CreateButtons()) world.Add(new(button.GetType().Name) { Components = { button } });
    }

    /// <summary>The buttons that are there only beside the tree.</summary>
    public static HudButton[] CreateButtons() =>
    [
        new ExitEventButton(), new BeanstalkPiggyBar(),
        new BeanstalkDoubleSpeedButton(), new BeanstalkDoubleRewardButton(), new BeanstalkWorkerSupplyButton(), new BeanstalkEmergencySupplyButton(),
    ];
}
