/*
 * Four reward kinds, numbered from 0 by position, so reordering renumbers them.
 */
namespace Gorvash.GameData;

enum eRewardType { RESOURCE, HERO, SKIN, FEATURE }
