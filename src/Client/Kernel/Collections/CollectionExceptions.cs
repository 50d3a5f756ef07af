/*
 * `BinaryTree` throws these when an insert repeats an element or a removal finds none.
 */
namespace Gorvash.Client.Kernel;

sealed class DuplicateItemException(string message) : Exception(message);

sealed class ItemNotFoundException(string message) : Exception(message);
