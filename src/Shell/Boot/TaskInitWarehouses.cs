/*
 * Hands `Warehouses.Fill` to `TaskWith` as the work to run.
 */
namespace Gorvash.Workshop.Shell;

sealed class TaskInitWarehouses() : TaskWith<Warehouses>(warehouses => warehouses.Fill());
