/*
 * Prints the id of each enemy model that the service returns, one per line.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class EnemiesHacks(EnemyService enemies, DebugOutput output) : ICheats
{
    public void PrintEnemy()
    {
        foreach (var enemy in enemies.GetAllModels()) output.Info("#ENEMY HACKS# characterd id " + enemy.Id);
    }
}
