/*
 * Base for detection assets; both switches are off unless set.
 */
namespace Gorvash.Sim;

[AssetKind(193)]
public abstract class DetectionData : Asset
{
    public bool DetectEnemies;
    public bool DetectCharacters;
}
