namespace Qel.Data;

/// <summary>The fruits of the beanstalk.</summary>
enum BeanstalkFruitType
{
    Normal, Polychrome,
}
