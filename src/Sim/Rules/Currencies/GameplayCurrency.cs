/*
 * Changes the balance in place; a negative amount reverses either method.
 */
namespace Gorvash.Sim;

public partial record struct GameplayCurrency
{
    public void AddAmount(int amount) => value += amount;

    public void RemoveAmount(int amount) => value -= amount;
}
